/*
 * Maps the account paths to their screens. It is a plain array of routes, despite its name. The
 * question screen is imported directly, while the others are loaded when needed. The empty path
 * needs the full match because it is a prefix of every URL. Each route also carries an example
 * URL, with "/home/discover" as its `signedIn` path.
 */
import type { Routes } from '@angular/router';
import { exampleUrl } from '@app/core/base/routing/example-url';
import { CodeSentGuard } from './reset-password/reset-state';
import { QuestionComponent } from './welcome/question.component';

/** The screens for looking up an account, signing in and signing up. */
export const AuthenticationModule: Routes = [
  {
    path: '',
    pathMatch: 'full',
    component: QuestionComponent,
    data: exampleUrl('/', { signedIn: '/home/discover' }),
  },
  {
    path: 'forget-password',
    // The dynamic import keeps the screen out of the initial bundle. The same holds for the routes
    // below.
    loadComponent: async () =>
      (await import('./reset-password/reset-password.component')).ResetPasswordComponent,
    data: exampleUrl('/forget-password', { signedIn: '/home/discover' }),
  },
  {
    path: 'forget-password-update',
    canActivate: [CodeSentGuard],
    // The guard decides before this screen opens. Only this route also names a `signedOut` path,
    // the screen of the step before.
    loadComponent: async () =>
      (await import('./reset-password/reset-password-update.component')).ResetPasswordUpdateComponent,
    data: exampleUrl('/forget-password-update', {
      signedIn: '/home/discover',
      signedOut: '/forget-password',
    }),
  },
  {
    path: 'create-account',
    loadComponent: async () =>
      (await import('./create-account/create-account.component')).CreateAccountComponent,
    data: exampleUrl('/create-account', { signedIn: '/home/discover' }),
  },
  {
    path: 'login',
    loadComponent: async () => (await import('./login/login.component')).LoginComponent,
    data: exampleUrl('/login', { signedIn: '/home/discover' }),
  },
  {
    path: 'enter-mobile-number',
    loadComponent: async () =>
      (await import('./mobile-sign-up/mobile-number.component')).MobileNumberComponent,
    data: exampleUrl('/enter-mobile-number', { signedIn: '/home/discover' }),
  },
  {
    path: 'verify-code',
    loadComponent: async () => (await import('./mobile-sign-up/verify-code.component')).VerifyCodeComponent,
    data: exampleUrl('/verify-code', { signedIn: '/home/discover' }),
  },
];
