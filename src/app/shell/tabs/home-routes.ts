import type { Routes } from '@angular/router';
import { address } from '@app/core/routing/address';
import { areas } from '../area-routes';

/** Everything below /home, shown above the tab bar. */
export const homeRoutes: Routes = [
  { path: 'discover', loadChildren: areas.HomePageModule, data: address('/home/discover') },
  { path: 'olddiscover', loadChildren: areas.DiscoverPageModule, data: address('/home/olddiscover') },
  { path: '', pathMatch: 'full', redirectTo: '/home/discover' },
  { path: 'profile', loadChildren: areas.UserProfilePageModule, data: address('/home/profile') },
  { path: 'my-journey', loadChildren: areas.ProgressTrackerPageModule, data: address('/home/my-journey') },
  {
    path: 'article-detail/:pageUid',
    loadChildren: areas.ArticleDetailPageModule,
    data: address('/home/article-detail/A101'),
  },
  {
    path: 'institution/:institutionId',
    loadChildren: areas.InstitutionProfilePageModule,
    data: address('/home/institution/I101'),
  },
  { path: 'search', loadChildren: areas.SearchPageModule, data: address('/home/search') },
  { path: 'omni-search', loadChildren: areas.OmniSearchPageModule, data: address('/home/omni-search') },
  {
    path: 'search-results/:subjectCode/:subjectName',
    loadChildren: areas.SearchResultsPageModule,
    data: address('/home/search-results/S1/Law'),
  },
  {
    path: 'inbox-detail',
    loadChildren: areas.InboxDetailPageModule,
    data: address('/home/inbox-detail?oipId=A1&oipStatus=OIP_ISSUED', {
      signedIn: '/home/inbox-detail',
      signedOut: '/',
    }),
  },
  {
    path: 'article-search-result/:topicName',
    loadChildren: areas.ArticleSearchResultPageModule,
    data: address('/home/article-search-result/Visas'),
  },
  { path: 'zipway', loadChildren: areas.ZipwayPageModule, data: address('/home/zipway') },
  {
    path: 'zesora-rewards',
    loadChildren: areas.ZesoraRewardsPageModule,
    data: address('/home/zesora-rewards'),
  },
  { path: 'events', loadChildren: areas.EventsModule, data: address('/home/events') },
  {
    path: 'oip-detail-form',
    loadChildren: areas.OipDetailFormPageModule,
    data: address('/home/oip-detail-form'),
  },
  {
    path: 'offer-in-principle',
    loadChildren: areas.OfferInPrinciplePageModule,
    data: address('/home/offer-in-principle'),
  },
  {
    path: 'dms-inbox-detail',
    loadChildren: areas.DmsInboxDetailModule,
    data: address('/home/dms-inbox-detail'),
  },
  { path: 'forget-me', loadChildren: areas.ForgetMePageModule, data: address('/home/forget-me') },
  { path: 'nba-form', loadChildren: areas.NbaGenericPageModule, data: address('/home/nba-form') },
  {
    path: 'subject-article/:pageUid',
    loadChildren: areas.SubjectArticlePageModule,
    data: address('/home/subject-article/SA101'),
  },
  { path: 'course-list', loadChildren: areas.CourseListPageModule, data: address('/home/course-list') },
  { path: 'my-apply', loadChildren: areas.ApplyPageModule, data: address('/home/my-apply') },
  { path: 'documents', loadChildren: areas.DocumentUploadPageModule, data: address('/home/documents') },
  { path: 'scholarship', loadChildren: areas.ScholarshipModule, data: address('/home/scholarship') },
  { path: 'p2p-chat', loadChildren: areas.P2pChatModule, data: address('/home/p2p-chat') },
];
