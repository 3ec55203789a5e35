import { inject } from '@angular/core';
import { type CanActivateFn, RedirectCommand, Router } from '@angular/router';
import type { CodeDelivery } from '@app/platform/identity/identity-client';

/** The navigation state passed from the code request to the screen that takes the code. */
export interface PasswordResetState {
  userPasswordObj: { username: string; email: string; type: 'email'; isDravoUser: false };
  otpData: { CodeDeliveryDetails: Pick<CodeDelivery, 'DeliveryMedium' | 'Destination'> };
}

export function handedOn(router: Router): PasswordResetState | undefined {
  const state = router.currentNavigation()?.extras.state as Partial<PasswordResetState> | undefined;
  return state?.userPasswordObj && (state as PasswordResetState);
}

/** The page makes sense only after a code was sent. */
export const CodeSentGuard: CanActivateFn = () => {
  const router = inject(Router);
  return Boolean(handedOn(router)) || new RedirectCommand(router.parseUrl('/forget-password'));
};
