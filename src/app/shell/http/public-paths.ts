/** Operations that need no session and never get the sign-in token, by the last segment of their path. */
const PUBLIC_PATHS = [
  '/style',
  '/page-layout-structure',
  '/logs-from-device',
  '/add-update-style',
  '/find-user-by-email-id',
  '/click-stream-event',
  '/onboarding-questions',
  '/user-tracker',
  '/pics',
  '/terms-of-use',
  '/privacy-policy',
  '/latest-version',
  '/exists',
  '/location',
  '/login',
  '/property',
  '/content-page',
  '/dial-code',
  '/cp-uuids',
  '/en.json',
];

export function isPublic(url: string): boolean {
  const query = url.lastIndexOf('?');
  const path = query < 0 ? url : url.slice(0, query);
  return PUBLIC_PATHS.includes(path.slice(path.lastIndexOf('/')));
}
