/*
 * Runs one request from each of three services against Angular's HTTP testing backend and compares
 * the body that would be sent. The table holds callbacks because `TestBed.inject` may only run
 * once the test has configured its providers. Each request is captured but never answered, so
 * responses play no part here.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { EnquireService } from './enquiry/enquire.service';
import { ProfilePageService } from './profile/profile-page.service';
import { SearchService } from './search/search.service';
import { local } from '../base/storage/text-store';
import type { Observable } from 'rxjs';

/**
 * The ids as the application request names them; the enquiry case expects the same values under
 * snake case names. Nothing stores an e-mail or Cognito id here, hence the nulls.
 */
const ids = { studentUuid: 'S1', email: null, deviceUuid: 'D1', cognitoUuid: null };

// The services are thin; these are the requests in which they add something of their own.
it.each<[string, () => Observable<unknown>, object]>([
  [
    'the older course search fills in what the criteria leave blank',
    () => TestBed.inject(SearchService).doCourseSearch({ freeText: 'law', city: 'null' }),
    {
      ...Object.fromEntries(
        'categoryCode studySector subjectFilter destination city institutionName coursePrice appTurnAroundTime userId lang siteId mobileID'
          .split(' ')
          .map((name) => [name, '']),
      ),
      freeText: 'law',
      sort: 'popularity_high_to_low',
      page: 0,
    },
  ],
  [
    'a section of the application is asked for in the student’s name',
    () => TestBed.inject(ProfilePageService).getsamApplication({ formLocator: 'SAM-IN', sectionId: '3' }),
    { ...ids, score: '1', formLocator: 'SAM-IN', sectionId: '3' },
  ],
  [
    'the enquiry form has a stand-in for an unknown country',
    () => TestBed.inject(EnquireService).getEnquiryFormApi(null, null),
    {
      country: 'CE-GA',
      website: 'Orlix',
      score: '1',
      student_uuid: 'S1',
      email: null,
      device_uuid: 'D1',
      cognito_uuid: null,
      user_preferences: { preferredCountryCode: [], preferredStudyLevel: [], studyPlanDate: [] },
    },
  ],
])('%s', (_, send, body) => {
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideHttpClientTesting()],
  });
  // The ids are read from local storage, so they have to be there before the request is built. The
  // search still expects a blank `mobileID`.
  local.set('student_uuid', 'S1');
  local.set('mobileID', 'D1');
  // `HttpClient` observables are cold: without a subscription no request would be made.
  send().subscribe();
  const [sent] = TestBed.inject(HttpTestingController).match(() => true);
  // The whole body is compared, so an unexpected extra field with a value fails the test too.
  expect(sent?.request.body).toEqual(body);
});
