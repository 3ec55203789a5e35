import { formatDate } from '@angular/common';

const LOCALE = 'en-US';

// The backend's stores expect the times in these forms. Those with "s" after "ss" tell the second twice, the second
// time without its zero: it is no fraction.

/** Of a click-stream event: "05-03-2024 14:07:07.7", in UTC. */
export const eventTime = (time: Date): string => formatDate(time, 'dd-MM-yyyy HH:mm:ss.s', LOCALE, 'UTC');

/** Of an enquiry: "05-03-2024 02:07:07.7", on the phone's clock and without saying which half of the day. */
export const enquiryTime = (time: Date): string => formatDate(time, 'dd-MM-yyyy hh:mm:ss.s', LOCALE);

/** Of a next-best-action activity: "2024-3-5 7:4:9", in UTC. */
export const activityDate = (time: Date): string => formatDate(time, 'yyyy-M-d H:m:s', LOCALE, 'UTC');

/** In the name of a file: "202403051407077", in UTC. */
export const fileTime = (time: Date): string => formatDate(time, 'yyyyMMddHHmmsss', LOCALE, 'UTC');

/** "2024-03-05", on the phone's calendar. */
export const dayText = (time: Date): string => formatDate(time, 'yyyy-MM-dd', LOCALE);
