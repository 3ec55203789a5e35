import type { Data } from '@angular/router';

/**
 * An example URL for a route, and where a guard redirects it, if one does. A browser test visits every route through
 * these, so each route needs one, its own or its parent's.
 */
export const exampleUrl = (example: string, leads: { signedIn?: string; signedOut?: string } = {}): Data => ({
  example,
  ...leads,
});
