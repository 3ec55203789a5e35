import { inject } from '@angular/core';
import { type CanActivateFn, RedirectCommand, Router } from '@angular/router';
import { isSignedIn } from '@app/core/student/identity/signed-in';
import { paths } from '@app/core/base/routing/paths';

/** Redirects a signed-in student away from the sign-in screens. */
export const HomeRedirectGuard = (): true | RedirectCommand => {
  const router = inject(Router);
  return isSignedIn() ? new RedirectCommand(router.parseUrl(paths.home), { replaceUrl: true }) : true;
};

export const AuthGuard: CanActivateFn = () => {
  const router = inject(Router);
  return isSignedIn() || new RedirectCommand(router.parseUrl('/'), { replaceUrl: true });
};
