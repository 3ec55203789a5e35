/*
 * Builds the analytics events of the title block as plain data; sending them is up to the callers.
 * The place, course or institution, selects a fixed set of names, and `chatReport` combines these
 * with the title, the route and the student's preferences into one record for Firebase, UXCam and
 * the click stream.
 */
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import type { HeaderTitleEntry } from '@wire/detail-header';
import { institutionOf, type PageRoute } from '../../page-route';
import { firebaseClick } from '../../reports';

export type ChatPlace = 'course' | 'institution';

/**
 * Serves as the button's text and as `CTATitle` in the click stream, so a new wording changes the
 * reports as well.
 */
export const chatInvitation = (place: ChatPlace): string =>
  `Chat with our expert student ambassadors to learn more about this ${place} now!`;

export const viewReport = (event: string): Tracked => ({
  firebase: [event, { Category: 'course details', Label: '', Action: 'on view' }],
});

/**
 * Built once when the module loads and shared by later reports, so treat the entries as read-only.
 * A new `ChatPlace` needs an entry here.
 */
const CHAT_NAMES = {
  course: {
    pageName: 'Course Detail Page',
    firebase: firebaseClick('chat_ambassador_course', 'course_screen_chat', 'course overview', 'Clicks'),
    uxcamPage: 'Course detail page',
    uxcamScreen: 'course_detail_page_chat_button_click',
  },
  institution: {
    pageName: 'Institution Detail Page',
    firebase: firebaseClick(
      'chat_option_click',
      'chat_feature_institution',
      'Institution_detail_page',
      'Clicks',
    ),
    uxcamPage: 'Institution detail page',
    uxcamScreen: 'Institution_detail_page_chat_button_click',
  },
};

/**
 * The course's name and id are added only for the place 'course', since spreading false adds no
 * fields.
 */
export function chatReport(
  place: ChatPlace,
  title: HeaderTitleEntry,
  route: PageRoute,
  preferences: { studyLevel?: string; subjectName: string },
): Tracked {
  const { pageName, firebase, uxcamPage, uxcamScreen } = CHAT_NAMES[place];
  const button = 'Chat_with_our_expert_ambassadors_to_learn_more_about_this_course_now!';
  const record = {
    pageName,
    functionalityName: 'Peer to Peer',
    actionType: 'Interaction',
    CTATitle: chatInvitation(place),
    institutionCountryName: title.countryName,
    sourcePageName: pageName,
    ...(place === 'course' && { uvoCourseName: title.courseTitle, uvoCourseId: route.params.courseId }),
    uvoInstitutionId: route.params.institutionId ?? institutionOf(route).id,
    institutionName: title.institutionName,
    ...preferences,
  };
  // UXCam reuses the event name that stands first in the Firebase tuple.
  return {
    firebase,
    uxcamScreen,
    uxcam: [firebase[0], { button, pagename: uxcamPage }],
    clickStream: [record, pageName, 'ButtonClicked'],
  };
}
