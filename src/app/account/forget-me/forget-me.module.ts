import { inject } from '@angular/core';
import { type CanActivateFn, Router, type Routes } from '@angular/router';
import { exampleUrl } from '@app/core/base/routing/example-url';
import { local } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { ForgetMeAcceptComponent } from './forget-me-accept.component';
import { ForgetMeInProgressComponent } from './forget-me-in-progress.component';
import { ForgetMePage } from './forget-me.page';
import { ForgetmeConfirmationComponent } from './forgetme-confirmation.component';
import { ForgetmeVerifyEmailComponent } from './forgetme-verify-email.component';

/** A link straight to the last step must not get around the terms that it accepts. */
const termsWereShown: CanActivateFn = () =>
  !isBlankOrNull(local.get('latestTcVersion')) || inject(Router).parseUrl('/forget-me/accept-screen');

// The two routes that a signed-out student can open too.
const CONFIRMATION = '/forget-me/confirmation-screen';
const IN_PROGRESS = '/forget-me/inProgress';

/** The account deletion flow, from the warning to the confirmation. */
export const ForgetMePageModule: Routes = [
  { path: '', component: ForgetMePage },
  {
    path: 'accept-screen',
    component: ForgetMeAcceptComponent,
    data: exampleUrl('/forget-me/accept-screen', { signedOut: '/' }),
  },
  {
    path: 'otp-verification',
    component: ForgetmeVerifyEmailComponent,
    canActivate: [termsWereShown],
    data: exampleUrl('/forget-me/otp-verification', { signedOut: '/' }),
  },
  {
    path: 'confirmation-screen',
    component: ForgetmeConfirmationComponent,
    data: exampleUrl(CONFIRMATION, { signedOut: CONFIRMATION }),
  },
  {
    path: 'inProgress',
    component: ForgetMeInProgressComponent,
    data: exampleUrl(IN_PROGRESS, { signedOut: IN_PROGRESS }),
  },
];
