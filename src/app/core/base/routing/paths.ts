/** The pages without path parameters that more than one feature opens. */
export const paths = {
  home: '/home',
  discover: '/home/discover',
  omniSearch: '/home/omni-search',
  subjectSearch: '/home/search',
  courseList: '/home/course-list',
  shortlist: '/home/course-list/short-list',
  offer: '/home/offer-in-principle',
  offerDetailForm: '/home/oip-detail-form',
  qualificationEditor: '/oip-from-profile',
  quickMatch: '/home/zipway',
  profile: '/home/profile',
  profileWithoutLead: '/home/profile/noLeadErrPage',
  forgetMe: '/home/forget-me',
  apply: '/home/my-apply',
  applyDocuments: '/home/my-apply/apply-document-status',
  intake: '/home/nba-form',
  tracker: '/home/my-journey',
  documentInfo: '/home/documents/document-info-status',
  documentComments: '/home/documents/counsellor-comments',
  documentPreview: '/home/documents/document-preview',
  documentConfirm: '/home/documents/confirm-document-upload',
  enquiry: '/enquire-form',
  enquiryThanks: '/enquire-thankyou',
  chat: '/home/p2p-chat',
  events: '/home/events',
  eventDetails: '/home/events/events-details',
  scholarships: '/home/scholarship',
  scholarshipDetails: '/home/scholarship/scholarship-details',
  rewards: '/home/zesora-rewards',
  offerMessage: '/home/inbox-detail',
  documentMessage: '/home/dms-inbox-detail',
} as const;

/** A path segment can't be empty: a single space stands for "none". */
const segment = (value: string | null | undefined) => (value?.trim() ? value : ' ');

/** Commands for `router.navigate`. Each parameter is a segment of its own, so "AC/DC" or "100%" is encoded safely. */
export const routeTo = {
  course: (course: { uvoCourseId: string; opportunityId?: string | null }) => [
    '/home/course',
    course.uvoCourseId,
    segment(course.opportunityId),
  ],
  institution: (institutionId: string) => ['/home/institution', institutionId],
  article: (articleId: string) => ['/home/article-detail', articleId],
  articlesOfTopic: (topic: string) => ['/home/article-search-result', topic],
  subjectGuide: (articleId: string) => ['/home/subject-article', articleId],
  subjectResults: (code: string | null | undefined, name: string) => [
    '/home/search-results',
    segment(code),
    name,
  ],
  omniResults: (code: string | null | undefined, description: string, typeOfList: string) => [
    '/home/omni-search/search-results',
    segment(code),
    description,
    typeOfList,
  ],
  /** `id` names a conversation, or with `isAmbassador` the ambassador to talk to. */
  conversation: (id: string, isAmbassador: boolean) => ['/p2p-chat/chat-screen', id, String(isAmbassador)],
};

/** A URL without its query and fragment. */
export const pathOf = (url: string): string => url.replace(/[?#].*/s, '');

/** The pages that `StatusPages` opens on top of the student's own for a while. */
const STATUS_PAGES = ['/no-connection', '/maintenance', '/update-version'];

export const isStatusPage = (url: string): boolean => STATUS_PAGES.some((path) => url.startsWith(path));
