import type { Routes } from '@angular/router';
import { address } from '@app/core/routing/address';
import { CodeSentGuard } from './reset-password/reset-state';
import { QuestionComponent } from './welcome/question.component';

/** The screens on which a signed-out student finds the account, signs in and signs up. */
export const AuthenticationModule: Routes = [
  {
    path: '',
    pathMatch: 'full',
    component: QuestionComponent,
    data: address('/', { signedIn: '/home/discover' }),
  },
  {
    path: 'forget-password',
    loadComponent: async () =>
      (await import('./reset-password/reset-password.component')).ResetPasswordComponent,
    data: address('/forget-password', { signedIn: '/home/discover' }),
  },
  {
    path: 'forget-password-update',
    canActivate: [CodeSentGuard],
    loadComponent: async () =>
      (await import('./reset-password/reset-password-update.component')).ResetPasswordUpdateComponent,
    data: address('/forget-password-update', { signedIn: '/home/discover', signedOut: '/forget-password' }),
  },
  {
    path: 'create-account',
    loadComponent: async () =>
      (await import('./create-account/create-account.component')).CreateAccountComponent,
    data: address('/create-account', { signedIn: '/home/discover' }),
  },
  {
    path: 'login',
    loadComponent: async () => (await import('./login/login.component')).LoginComponent,
    data: address('/login', { signedIn: '/home/discover' }),
  },
  {
    path: 'enter-mobile-number',
    loadComponent: async () =>
      (await import('./mobile-sign-up/mobile-number.component')).MobileNumberComponent,
    data: address('/enter-mobile-number', { signedIn: '/home/discover' }),
  },
  {
    path: 'verify-code',
    loadComponent: async () => (await import('./mobile-sign-up/verify-code.component')).VerifyCodeComponent,
    data: address('/verify-code', { signedIn: '/home/discover' }),
  },
];
