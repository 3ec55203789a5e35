import { inject } from '@angular/core';
import { type CanActivateFn, RedirectCommand, Router } from '@angular/router';
import type { CodeDelivery } from '@app/platform/identity/identity-client';

/** What the request for a code hands on to the screen that takes it, as the state of the navigation. */
export interface PasswordResetState {
  userPasswordObj: { username: string; email: string; type: 'email'; isDravoUser: false };
  otpData: { CodeDeliveryDetails: Pick<CodeDelivery, 'DeliveryMedium' | 'Destination'> };
}

export function handedOn(router: Router): PasswordResetState | undefined {
  const state = router.currentNavigation()?.extras.state as Partial<PasswordResetState> | undefined;
  return state?.userPasswordObj && (state as PasswordResetState);
}

/** Without a code on its way there is nothing to complete. */
export const CodeSentGuard: CanActivateFn = () => {
  const router = inject(Router);
  return Boolean(handedOn(router)) || new RedirectCommand(router.parseUrl('/forget-password'));
};
