import type { Data } from '@angular/router';

/**
 * Where a route can be seen: an example address, and where a guard leads instead, if it does. One browser test walks
 * every route by these, so each route needs one, of its own or from the route above it.
 */
export const exampleUrl = (example: string, leads: { signedIn?: string; signedOut?: string } = {}): Data => ({
  example,
  ...leads,
});
