import type { CanMatchFn, Routes } from '@angular/router';
import { exampleUrl } from '@app/core/base/routing/example-url';
import { areas } from './area-routes';
import { AuthGuard, HomeRedirectGuard } from './guards';

/**
 * The router has to load the sign-in routes to know whether a URL matches them. This skips the load when a later
 * route owns the URL's first segment, and when a signed-in student opens the app.
 */
const isForSignIn: CanMatchFn = (_route, [first]) =>
  first ? !rootRoutes.some(({ path }) => path?.split('/')[0] === first.path) : HomeRedirectGuard();

/**
 * The first match wins, and a URL that a route's children don't match falls through to later routes. So guards must
 * not take part in matching: the course page comes after `home` and needs no sign-in.
 */
export const rootRoutes: Routes = [
  {
    path: '',
    loadChildren: areas.AuthenticationModule,
    canMatch: [isForSignIn],
    canActivate: [HomeRedirectGuard],
  },
  { path: 'home', loadChildren: areas.TabsPageModule, canActivate: [AuthGuard], data: { signedOut: '/' } },
  {
    path: 'home/course/:courseId/:opportunityId',
    loadChildren: areas.CourseProfilePageModule,
    data: exampleUrl('/home/course/C1001/O1001'),
  },
  {
    path: 'get-start',
    loadChildren: areas.OnBoardingNewPageModule,
    data: exampleUrl('/get-start', { signedOut: '/' }),
  },
  { path: 'on-boarding', loadChildren: areas.OnBoardingPageModule, data: exampleUrl('/on-boarding') },
  {
    path: 'on-boarding-welcome',
    loadChildren: areas.OnboardingWelcomeComponent,
    data: exampleUrl('/on-boarding-welcome'),
  },
  {
    path: 'on-boarding-user-demo',
    loadChildren: areas.OnboardingUserDemoComponent,
    data: exampleUrl('/on-boarding-user-demo'),
  },
  {
    path: 'brovane',
    loadChildren: areas.BrovaneScreenComponent,
    data: exampleUrl('/brovane?cf_content_type_id=I104', { signedIn: '/brovane', signedOut: '/' }),
  },
  {
    path: 'forget-me',
    loadChildren: areas.ForgetMePageModule,
    data: exampleUrl('/forget-me', { signedOut: '/' }),
  },
  {
    path: 'create-acc-onboarding',
    loadChildren: areas.CreateAccOnBoardingPageModule,
    data: exampleUrl('/create-acc-onboarding', { signedOut: '/' }),
  },
  { path: 'no-connection', loadChildren: areas.NoConnectionPageModule, data: exampleUrl('/no-connection') },
  {
    path: 'oip-from-profile',
    loadChildren: areas.OipFromProfilePageModule,
    data: exampleUrl(
      '/oip-from-profile?form_type=ENGLISH_LANGUAGE_TEST&pause_ques=englishtestPausedQuestions',
      { signedIn: '/oip-from-profile', signedOut: '/' },
    ),
  },
  {
    path: 'update-version/:flag',
    loadChildren: areas.UpdateVersionComponent,
    data: exampleUrl('/update-version/optional'),
  },
  { path: 'maintenance', loadChildren: areas.MaintenanceComponent, data: exampleUrl('/maintenance') },
  { path: 'p2p-chat', loadChildren: areas.P2pChatModule, data: exampleUrl('/p2p-chat') },
  {
    path: 'document-upLoad-terms-conditions',
    loadChildren: areas.DocumentUploadsTermsConditionsComponent,
    data: exampleUrl('/document-upLoad-terms-conditions', { signedOut: '/' }),
  },
  {
    path: 'unauthorised-error',
    loadComponent: async () =>
      (await import('@app/core/flows/firewall/redsheild-error-popup.component')).RedsheildErrorPopupComponent,
    data: exampleUrl('/unauthorised-error'),
  },
  {
    path: '',
    canActivate: [AuthGuard],
    children: [
      {
        path: 'enquire-form',
        loadChildren: areas.EnquireFormPageModule,
        data: exampleUrl('/enquire-form', { signedOut: '/' }),
      },
      {
        path: 'enquire-thankyou',
        loadChildren: areas.EnquireThankyouModule,
        data: exampleUrl('/enquire-thankyou', { signedOut: '/' }),
      },
    ],
  },
  {
    path: 'document-upload',
    loadChildren: areas.DocumentUploadPageModule,
    canActivate: [AuthGuard],
    data: exampleUrl('/document-upload', { signedOut: '/' }),
  },
  { path: '**', loadChildren: areas.PageNotFoundPageModule, data: exampleUrl('/home/no-such-page') },
];
