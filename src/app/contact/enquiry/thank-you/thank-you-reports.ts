import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { enquiryPageName } from '@app/core/tracking/analytics/enquiry-page-names';
import type { ThankYouCard } from './thank-you-plan';

const { screen } = AnalyticsConstants;

const PAGE = screen.enquiry_success;

const discoverCourses = {
  CTATitle: 'Discover courses',
  functionalityName: 'Post Registration Enquiry Form',
  actionType: 'Interaction',
  pageName: 'Enquiry - Successfully done and Discover course clicked',
};

export const cardReport = ({ target, isClickStreamed }: ThankYouCard, source: string | null): Tracked => ({
  firebase: [
    target === 'quickMatch' ? 'enquiry_get_instant_offer' : 'enquiry_browse_courses',
    { Category: 'enquiry', pagename: enquiryPageName(source), Action: 'on click' },
  ],
  clickStream: isClickStreamed ? [discoverCourses, PAGE, 'ButtonClicked'] : undefined,
});

export const scholarshipCloseReport: Tracked = {
  clickStream: [
    { CTATitle: 'Close icon', functionalityName: 'Scholarship', actionType: 'Interaction', pageName: PAGE },
    PAGE,
    'CloseClicked',
  ],
};
