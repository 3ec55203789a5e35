/*
 * Checks the URL builders that `ApiEndpointService` makes from its table, by comparing whole URLs
 * for a few kinds of row: with query fields, with fixed fields, with an id and with a bare path.
 * No request is sent. Since complete strings are compared, the order of the fields and their
 * encoding are pinned too. The last test covers the root URL, which the service holds separately
 * from the injected `BaseService`.
 */
import { TestBed } from '@angular/core/testing';
import { BaseService } from '../configuration/base.service';
import { ApiEndpointService } from './api-endpoint.service';

/**
 * The root is set on every call, so that the expected URLs don't depend on the built-in one.
 * Within a test each call returns the same instance, as the service is provided in root.
 */
const endpoints = () => {
  const service = TestBed.inject(ApiEndpointService);
  service.rootUrl = 'https://api';
  return service;
};

it('leaves out query fields without a value, and the question mark without any', () => {
  // One value for each case: characters that need encoding, null, an empty string and a blank. A
  // bare "&" would split the email into two pairs, and a bare "+" is commonly read as a blank. The
  // order of the expected query comes from the table row, not from this object.
  const ids = { email: 'a+1&b@example.com', cognito_uuid: null, device_uuid: '', student_uuid: 'S 1' };
  expect(endpoints().pageLayoutStructureEndpoint(ids)).toBe(
    'https://api/v4/mobile-app/page-layout-structure?email=a%2B1%26b%40example.com&student_uuid=S%201',
  );
  expect(endpoints().pageLayoutStructureEndpoint({})).toBe('https://api/v4/mobile-app/page-layout-structure');
});

it('starts the label query with its fixed fields', () => {
  // The row also has a `login` field. It is not passed here, so it is missing from the URL.
  expect(endpoints().getlabelPropertiesEndpoint({ mobileID: 'a+1' })).toBe(
    'https://api/v4/mobile-app/property?siteId=global&language=en&mobileID=a%2B1',
  );
});

it('ends a path with one encoded segment, whatever the id holds', () => {
  // The slash of the id becomes %2F, so the id can't add a segment or climb out of the path. The
  // dots stay, because `encodeURIComponent` doesn't touch them.
  expect(endpoints().getCourseDataEndpoint('../a b')).toBe(
    'https://api/v2/mobile-app/search/course-detail/..%2Fa%20b',
  );
  // The list is turned into the string "1,2" first and encoded after that, hence one segment with
  // %2C and not two segments.
  expect(endpoints().getCourseDataEndpoint(['1', '2'])).toMatch(/\/1%2C2$/);
});

it('has run-time settings of its own, which an empty string resets', () => {
  const shared = TestBed.inject(BaseService);
  const builtIn = shared.rootUrl;
  // This call sets the root of the endpoint service to another value. The next check shows that
  // the shared `BaseService` doesn't notice, as the two are separate instances although one class
  // extends the other.
  expect(endpoints().getLoginEndpoint()).toBe('https://api/v4/mobile-app/user/login');
  expect(shared.rootUrl).toBe(builtIn);
  // Another root has to be set first: without it, the final check would also pass if the reset did
  // nothing.
  shared.rootUrl = 'https://other';
  shared.rootUrl = '';
  expect(shared.rootUrl).toBe(builtIn);
});
