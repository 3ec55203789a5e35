import type { Routes } from '@angular/router';
import { exampleUrl } from '@app/core/base/routing/example-url';
import { areas } from '../area-routes';

/** All routes under /home, shown above the tab bar. */
export const homeRoutes: Routes = [
  { path: 'discover', loadChildren: areas.HomePageModule, data: exampleUrl('/home/discover') },
  { path: 'olddiscover', loadChildren: areas.DiscoverPageModule, data: exampleUrl('/home/olddiscover') },
  { path: '', pathMatch: 'full', redirectTo: '/home/discover' },
  { path: 'profile', loadChildren: areas.UserProfilePageModule, data: exampleUrl('/home/profile') },
  { path: 'my-journey', loadChildren: areas.ProgressTrackerPageModule, data: exampleUrl('/home/my-journey') },
  {
    path: 'article-detail/:pageUid',
    loadChildren: areas.ArticleDetailPageModule,
    data: exampleUrl('/home/article-detail/G1'),
  },
  {
    path: 'institution/:institutionId',
    loadChildren: areas.InstitutionProfilePageModule,
    data: exampleUrl('/home/institution/I101'),
  },
  { path: 'search', loadChildren: areas.SearchPageModule, data: exampleUrl('/home/search') },
  { path: 'omni-search', loadChildren: areas.OmniSearchPageModule, data: exampleUrl('/home/omni-search') },
  {
    path: 'search-results/:subjectCode/:subjectName',
    loadChildren: areas.SearchResultsPageModule,
    data: exampleUrl('/home/search-results/S5/Law'),
  },
  {
    path: 'inbox-detail',
    loadChildren: areas.InboxDetailPageModule,
    data: exampleUrl('/home/inbox-detail?oipId=A1&oipStatus=OIP_ISSUED', {
      signedIn: '/home/inbox-detail',
      signedOut: '/',
    }),
  },
  {
    path: 'article-search-result/:topicName',
    loadChildren: areas.ArticleSearchResultPageModule,
    data: exampleUrl('/home/article-search-result/Visas'),
  },
  { path: 'zipway', loadChildren: areas.ZipwayPageModule, data: exampleUrl('/home/zipway') },
  {
    path: 'zesora-rewards',
    loadChildren: areas.ZesoraRewardsPageModule,
    data: exampleUrl('/home/zesora-rewards'),
  },
  { path: 'events', loadChildren: areas.EventsModule, data: exampleUrl('/home/events') },
  {
    path: 'oip-detail-form',
    loadChildren: areas.OipDetailFormPageModule,
    data: exampleUrl(
      '/home/oip-detail-form?page_name=match-me-qualification-incomplete&form_type=YET_TO_START',
      { signedIn: '/home/oip-detail-form', signedOut: '/' },
    ),
  },
  {
    path: 'offer-in-principle',
    loadChildren: areas.OfferInPrinciplePageModule,
    data: exampleUrl(
      '/home/offer-in-principle?courseId=C1001&institutionId=I101&courseName=MSc&institutionName=Northmere',
      { signedIn: '/home/offer-in-principle', signedOut: '/' },
    ),
  },
  {
    path: 'dms-inbox-detail',
    loadChildren: areas.DmsInboxDetailModule,
    data: exampleUrl('/home/dms-inbox-detail'),
  },
  { path: 'forget-me', loadChildren: areas.ForgetMePageModule, data: exampleUrl('/home/forget-me') },
  { path: 'nba-form', loadChildren: areas.NbaGenericPageModule, data: exampleUrl('/home/nba-form') },
  {
    path: 'subject-article/:pageUid',
    loadChildren: areas.SubjectArticlePageModule,
    data: exampleUrl('/home/subject-article/SGS1'),
  },
  { path: 'course-list', loadChildren: areas.CourseListPageModule, data: exampleUrl('/home/course-list') },
  { path: 'my-apply', loadChildren: areas.ApplyPageModule, data: exampleUrl('/home/my-apply') },
  { path: 'documents', loadChildren: areas.DocumentUploadPageModule, data: exampleUrl('/home/documents') },
  { path: 'scholarship', loadChildren: areas.ScholarshipModule, data: exampleUrl('/home/scholarship') },
  { path: 'p2p-chat', loadChildren: areas.P2pChatModule, data: exampleUrl('/home/p2p-chat') },
];
