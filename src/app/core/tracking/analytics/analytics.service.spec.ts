import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import type { FunctionalUserAttributes } from '@wire/user-flags';
import { local } from '../../base/storage/text-store';
import { AnalyticsService } from './analytics.service';

const signIn = (student: string) => {
  for (const key of ['cognito_uuid', 'displayUid', 'mobileID', 'student_uuid'] as const)
    local.set(key, student);
};

function setUp() {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  const requests = TestBed.inject(HttpTestingController);
  return {
    requests,
    analytics: TestBed.inject(AnalyticsService),
    next: () =>
      vi.waitFor(() => requests.expectOne(({ body }) => body.student_uuid === local.get('student_uuid'))),
  };
}

it('requests no flags while nobody is signed in', async () => {
  const { analytics, requests } = setUp();
  await analytics.getFunctionalUserAttributes();
  requests.verify();
  expect(local.get('loggedInTime')).toMatch(/^\d{4}-\d\d-\d\d$/);
});

it.each<[string, FunctionalUserAttributes, string | null, string | null]>([
  ['names the student’s country', { oipEnabledCountry: [{ nationalityCode: 'IN' }] }, 'Y', null],
  ['names no country', { oipEnabledCountry: [], hasOrlixAppLead: 'Y' }, 'N', 'Y'],
  ['says nothing of countries', { samEnabledCountry: 'N' }, 'before', null],
])('stores the flags of a response that %s', async (_, answer, oipCountry, lead) => {
  const { analytics, next } = setUp();
  signIn('S1');
  local.set('preOipCountryCode', 'IN');
  local.set('oipCountryEnabled', 'before');
  local.set('hasOrlixAppLead', 'N');
  const fetched = analytics.getFunctionalUserAttributes();
  (await next()).flush(answer);
  await fetched;
  expect(local.get('oipCountryEnabled')).toBe(oipCountry);
  expect(local.get('hasOrlixAppLead')).toBe(lead);
});

it('asks again only after a change, and keeps the flags of the newest request', async () => {
  const { analytics, next } = setUp();
  signIn('S1');
  const first = analytics.getFunctionalUserAttributes();
  const slow = await next();
  const second = analytics.refreshFlags();
  expect(analytics.getFunctionalUserAttributes()).toBe(second);
  (await next()).flush({ hasOrlixAppLead: 'Y' });
  await second;
  slow.flush({ hasOrlixAppLead: 'N' });
  await first;
  expect(local.get('hasOrlixAppLead')).toBe('Y');
});

it('reports the new URL for an event that a page sends while it is created', async () => {
  const { analytics, requests } = setUp();
  local.set('currentUrl', '/home/discover');
  void analytics.eventLogInMP('', 'Courses');
  local.set('currentUrl', '/home/course-list');
  const { request } = await vi.waitFor(() => requests.expectOne(({ url }) => url.includes('click-stream')));
  expect(JSON.stringify(request.body)).toContain('"requestURL":"/home/course-list"');
});
