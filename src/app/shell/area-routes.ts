import type { Routes } from '@angular/router';

type LoadRoutes = () => Promise<Routes>;

/** Not a page: start-up sends the home page's course request ahead of the page. */
export const loadHomeCourses = async () =>
  (await import('@app/layout/home/courses/home-courses')).HomeCourses;

/** The page modules of every area, a line each. */
export const areas = {
  TabsPageModule: async () => (await import('./tabs/tabs.module')).TabsPageModule,
  // Layout-driven pages
  HomePageModule: async () => (await import('@app/layout/home/home.module')).HomePageModule,
  DiscoverPageModule: async () =>
    (await import('@app/layout/old-discover/discover.module')).DiscoverPageModule,
  // Account
  AuthenticationModule: async () => (await import('@app/account/authentication.module')).AuthenticationModule,
  OnBoardingNewPageModule: async () =>
    (await import('@app/account/swipe-cards/on-boarding-new.page')).OnBoardingNewPageModule,
  OnBoardingPageModule: async () =>
    (await import('@app/account/onboarding/questionnaire/on-boarding.page')).OnBoardingPageModule,
  OnboardingWelcomeComponent: async () => {
    const { OnboardingWelcomeComponent: component } =
      await import('@app/account/onboarding/welcome/onboarding-welcome.component');
    return [{ path: '', component }];
  },
  OnboardingUserDemoComponent: async () => {
    const { OnboardingUserDemoComponent: component } =
      await import('@app/account/onboarding/demo/onboarding-user-demo.component');
    return [{ path: '', component }];
  },
  CreateAccOnBoardingPageModule: async () =>
    (await import('@app/account/onboarding/teaser/create-acc-on-boarding.page'))
      .CreateAccOnBoardingPageModule,
  ForgetMePageModule: async () =>
    (await import('@app/account/forget-me/forget-me.module')).ForgetMePageModule,
  // Search
  SearchPageModule: async () => (await import('@app/search/search.module')).SearchPageModule,
  OmniSearchPageModule: async () => (await import('@app/search/omni-search.module')).OmniSearchPageModule,
  SearchResultsPageModule: async () =>
    (await import('@app/search/search-results.module')).SearchResultsPageModule,
  // Course lists
  CourseListPageModule: async () => (await import('@app/courses/course-list.module')).CourseListPageModule,
  // Course, institution and article pages
  CourseProfilePageModule: async () =>
    (await import('@app/content/pages/course-profile.page')).CourseProfilePageModule,
  InstitutionProfilePageModule: async () =>
    (await import('@app/content/pages/institution-profile.page')).InstitutionProfilePageModule,
  ArticleDetailPageModule: async () =>
    (await import('@app/content/pages/article-detail.page')).ArticleDetailPageModule,
  ArticleSearchResultPageModule: async () =>
    (await import('@app/content/pages/article-search-result.page')).ArticleSearchResultPageModule,
  SubjectArticlePageModule: async () =>
    (await import('@app/content/pages/subject-article.page')).SubjectArticlePageModule,
  // Offers in principle
  OfferInPrinciplePageModule: async () =>
    (await import('@app/offer-course/offer-in-principle.module')).OfferInPrinciplePageModule,
  OipDetailFormPageModule: async () =>
    (await import('@app/offer-detailed/oip-detail-form.module')).OipDetailFormPageModule,
  OipFromProfilePageModule: async () =>
    (await import('@app/offer-profile/editor/oip-from-profile.module')).OipFromProfilePageModule,
  ZipwayPageModule: async () => (await import('@app/offer-profile/quick-match/zipway.page')).ZipwayPageModule,
  // Profile
  UserProfilePageModule: async () => (await import('@app/profile/user-profile.module')).UserProfilePageModule,
  // Application and progress tracker
  ApplyPageModule: async () => (await import('@app/apply/apply.module')).ApplyPageModule,
  ProgressTrackerPageModule: async () =>
    (await import('@app/apply/tracker/progress-tracker.module')).ProgressTrackerPageModule,
  NbaGenericPageModule: async () => (await import('@app/apply/nba-generic.module')).NbaGenericPageModule,
  // Documents
  DocumentUploadPageModule: async () =>
    (await import('@app/documents/document-upload.module')).DocumentUploadPageModule,
  DocumentUploadsTermsConditionsComponent: async () =>
    (await import('@app/documents/terms/document-uploads-terms-conditions.component')).DocumentTermsModule,
  // Enquiries and chat
  EnquireFormPageModule: async () =>
    (await import('@app/contact/enquiry/form/enquire-form.page')).EnquireFormPageModule,
  EnquireThankyouModule: async () =>
    (await import('@app/contact/enquiry/thank-you/enquire-thankyou.component')).EnquireThankyouModule,
  P2pChatModule: async () => (await import('@app/contact/chat/p2p-chat.module')).P2pChatModule,
  // Events, scholarships and rewards
  EventsModule: async () => (await import('@app/engagement/events/events.module')).EventsModule,
  ScholarshipModule: async () =>
    (await import('@app/engagement/scholarships/scholarship.module')).ScholarshipModule,
  ZesoraRewardsPageModule: async () =>
    (await import('@app/engagement/rewards/zesora-rewards.page')).ZesoraRewardsPageModule,
  // The shell's own pages
  BrovaneScreenComponent: async () =>
    (await import('./campaign/brovane-screen.component')).BrovaneScreenModule,
  NoConnectionPageModule: async () =>
    (await import('./status-pages/no-connection.page')).NoConnectionPageModule,
  UpdateVersionComponent: async () =>
    (await import('./updates/update-version.component')).UpdateVersionModule,
  MaintenanceComponent: async () => (await import('./status-pages/maintenance.component')).MaintenanceModule,
  InboxDetailPageModule: async () => (await import('./messages/inbox-detail.page')).InboxDetailPageModule,
  DmsInboxDetailModule: async () => (await import('./messages/dms-inbox-detail.page')).DmsInboxDetailModule,
  PageNotFoundPageModule: async () =>
    (await import('./status-pages/page-not-found.page')).PageNotFoundPageModule,
} satisfies Record<string, LoadRoutes>;
