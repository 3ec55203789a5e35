/*
 * Covers two parts of the offer service: the detour through the academic questions, and reading
 * the saved answers while other requests change them. The navigation tests tap buttons of a
 * captured alert and inspect the calls to a fake router. The offer's parameters travel through
 * local storage from the alert to the later navigation. The reading tests control the order in
 * which GET and POST requests are answered, since that order decides which answers count.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import type { ClickStreamIdentity } from '@wire/click-stream';
import type { OipSubmitRequest } from '@wire/offers';
import type { StudentProfileUpdate } from '@wire/profile';
import type { Observable } from 'rxjs';
import { answerOf } from '../../base/http/answer-of';
import { type AlertContent, Popups } from '../../base/overlay/popups';
import { SharedOverlay } from '../../base/overlay/loading-overlay';
import { local } from '../../base/storage/text-store';
import { degreeTemplate } from '../../student/qualifications/templates';
import { SignUpService } from '../account/sign-up.service';
import { ProfilePageService } from '../profile/profile-page.service';
import { OipService } from './oip.service';

/**
 * Replaces the router, the overlay and the popups but keeps the real offer service and alert
 * logic, so a tap runs the handlers that the app would run.
 */
function setUp() {
  const alerts: AlertContent[] = [];
  const router = { navigate: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: Router, useValue: router },
      { provide: SharedOverlay, useValue: { show: vi.fn(), hide: vi.fn() } },
      { provide: Popups, useValue: { showAlert: async (content: AlertContent) => alerts.push(content) } },
    ],
  });
  // Runs the handler of a button on the latest alert. The alert has to be open, so callers await
  // `showAlertQues` first.
  const tap = (text: string) => {
    void alerts
      .at(-1)
      ?.buttons.find((button) => button.text === text)
      ?.handler?.();
  };
  return { service: TestBed.inject(OipService), router, tap };
}

const course = { uvoInstitutionId: 'I1', uvoCourseId: 'C1', opportunityId: 'O1' };

it('leads through the academic questions to the offer flow that the student wanted', async () => {
  const { service, router, tap } = setUp();
  await service.showAlertQues(course, 'DETAILED', 'oip-detail-form', 'logBoth', 'match-me');
  tap('Update now');
  expect(router.navigate).toHaveBeenLastCalledWith(['/oip-from-profile'], {
    queryParams: {
      page_name: 'user-profile',
      form_type: 'ACADEMIC_EDUCATION',
      pause_ques: 'adcademicPausedQuestions',
      navigateTo: 'oip-detail-form',
    },
  });
  // Stands for the end of the academic questions. The course, form status and page name given to
  // the alert must come back as query parameters, and `replaceUrl` keeps Back from reopening the
  // questions.
  service.navigateToOipDetailForm();
  expect(router.navigate).toHaveBeenLastCalledWith(['/home/oip-detail-form'], {
    queryParams: {
      page_name: 'match-me',
      form_type: 'DETAILED',
      institution_id: 'I1',
      course_id: 'C1',
      opportunityId: 'O1',
      skipWelcomeScreen: 'true',
    },
    replaceUrl: true,
  });
});

it('forgets the offer flow when the student cancels', async () => {
  const { service, router, tap } = setUp();
  // Left over from an earlier course. Cancelling must clear it, or C9 would travel along as query
  // parameters instead of null.
  local.set('oipQueryParams', '{"courseId":"C9"}');
  await service.showAlertQues(course, 'SUMMARY', 'offer-in-principle', 'applicableGrade');
  tap('Cancel');
  service.navigateToOipInPrinciple();
  expect(router.navigate).toHaveBeenCalledWith(['/home/offer-in-principle'], {
    queryParams: null,
    replaceUrl: true,
  });
});

const issuedCountry = [{ issuedCountry_id: 'IN', issuedCountry_name: 'India' }];

// Each row saves through a different service, yet every save has to make a read that is already
// under way start again.
it.each<[string, () => Observable<unknown>]>([
  ['an answer', () => TestBed.inject(OipService).submitOipFormData({} as OipSubmitRequest)],
  [
    'the country from the onboarding',
    () =>
      TestBed.inject(SignUpService).sendStudyCountry(
        {} as ClickStreamIdentity,
        { issuedCountry },
        degreeTemplate(),
      ),
  ],
  [
    'another study level',
    () => {
      const update = { qualificationDetails: degreeTemplate() } as StudentProfileUpdate;
      return TestBed.inject(ProfilePageService).updateUserProfile(update);
    },
  ],
])('reads the saved answers again when %s was saved meanwhile', async (_, save) => {
  const { service } = setUp();
  const http = TestBed.inject(HttpTestingController);
  // Retries until exactly one open request has this method, as a request may go out only after
  // some asynchronous work. A matched request leaves the open list, so the second GET is not
  // confused with the first.
  const next = (method: string) => vi.waitFor(() => http.expectOne((request) => request.method === method));
  const answers = answerOf(service.getOipJson());
  const early = await next('GET');
  const saved = answerOf(save());
  (await next('POST')).flush({});
  await saved;
  // The first GET is answered only after the save, with data from before it. The reader must drop
  // 'old' and ask again; flushing would throw if the first request had been cancelled.
  early.flush({ eventSource: 'old' });
  (await next('GET')).flush({ eventSource: 'new' });
  expect(await answers).toEqual({ eventSource: 'new' });
});

it('reads the answers on the phone while the backend lacks some of them', async () => {
  const { service } = setUp();
  const http = TestBed.inject(HttpTestingController);
  local.set('formInpayjson', '{"eventSource":"phone"}');
  // The backend answers 'backend' on every call, so the returned source tells whether the copy on
  // the phone was preferred.
  const read = async () => {
    const answers = answerOf(service.getOipJson());
    http.expectOne(({ method }) => method === 'GET').flush({ eventSource: 'backend' });
    return (await answers).eventSource;
  };
  const save = answerOf(service.submitOipFormData({} as OipSubmitRequest));
  // The POST is still open, so the backend's answer may lack what is being saved.
  expect(await read()).toBe('phone');
  http.expectOne(({ method }) => method === 'POST').flush({});
  await save;
  expect(await read()).toBe('backend');
  // A save has failed.
  local.set('unsavedAnswers', true);
  // No save is open any more; the stored flag alone makes the phone's copy win again.
  expect(await read()).toBe('phone');
});
