import { formatDate } from '@angular/common';

const LOCALE = 'en-US';

// The backend expects these time formats. Those with "s" after "ss" repeat the seconds without the leading zero; that
// is not a fraction.

/** For a click-stream event: "05-03-2024 14:07:07.7", in UTC. */
export const eventTime = (time: Date): string => formatDate(time, 'dd-MM-yyyy HH:mm:ss.s', LOCALE, 'UTC');

/** For an enquiry: "05-03-2024 02:07:07.7", in local 12-hour time without AM or PM. */
export const enquiryTime = (time: Date): string => formatDate(time, 'dd-MM-yyyy hh:mm:ss.s', LOCALE);

/** For a next-best-action activity: "2024-3-5 7:4:9", in UTC. */
export const activityDate = (time: Date): string => formatDate(time, 'yyyy-M-d H:m:s', LOCALE, 'UTC');

/** For a file name: "202403051407077", in UTC. */
export const fileTime = (time: Date): string => formatDate(time, 'yyyyMMddHHmmsss', LOCALE, 'UTC');
