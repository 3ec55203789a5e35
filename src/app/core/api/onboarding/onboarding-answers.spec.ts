import { TestBed } from '@angular/core/testing';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type { OipQualificationRecord } from '@wire/qualifications';
import { of, throwError } from 'rxjs';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import { local } from '../../base/storage/text-store';
import { keepStudentId } from '../../student/identity/student-id';
import { noPreferences } from '../../student/preferences/study-preferences';
import { AnalyticsService } from '../../tracking/analytics/analytics.service';
import { SignUpService } from '../account/sign-up.service';
import { OipService } from '../offers/oip.service';
import { OnboardingAnswers } from './onboarding-answers';
import { OnBoardingService } from './on-boarding.service';

const country = { issuedCountry: [{ issuedCountry_id: 'IN', issuedCountry_name: 'India' }] };
const preferences = {
  ...noPreferences(),
  preferredStudyLevel: [{ study_level_id: '1', study_level_name: 'Undergraduate' }],
};
const failed = () => throwError(() => new ExpectedFailure('offline'));

async function setUp(unread = false) {
  vi.spyOn(console, 'warn').mockReturnValue();
  const sendStudyCountry = vi.fn(() => of({}));
  const getOnBoardingSearchResults = vi.fn(() => of({ status_code: 200 }));
  const getOipJson = vi.fn(() => of<OipQualificationRecord>({}));
  const getUserPreferences = () => of({ message: 'success', user_preferences: {} });
  TestBed.configureTestingModule({
    providers: [
      { provide: SignUpService, useValue: { getUserPreferences, sendStudyCountry } },
      { provide: OnBoardingService, useValue: { getOnBoardingSearchResults } },
      { provide: OipService, useValue: { getOipJson } },
      { provide: AnalyticsService, useValue: { getUDID: () => Promise.resolve({}) } },
    ],
  });
  const storage = TestBed.inject(KeyValueStorage);
  await storage.set('UserPreferences', preferences);
  await storage.set('preferencesUnread', unread);
  await storage.set('issuedCountry', country);
  keepStudentId('S1', 'amara@example.com');
  const answers = TestBed.inject(OnboardingAnswers);
  await answers.keep();
  return { answers, sendStudyCountry, getOnBoardingSearchResults, getOipJson };
}

it('reach a backend that leaves out the lists in which the student has chosen nothing, once', async () => {
  const { answers, sendStudyCountry, getOnBoardingSearchResults } = await setUp();
  await answers.send();
  await answers.send();
  expect(getOnBoardingSearchResults).toHaveBeenCalledOnce();
  expect(sendStudyCountry).toHaveBeenCalledExactlyOnceWith({}, country, expect.anything());
});

it('are sent again after a failure, by their own student only', async () => {
  const { answers, getOnBoardingSearchResults } = await setUp();
  getOnBoardingSearchResults.mockImplementationOnce(failed);
  await answers.send();
  // The sign-out, and what the next student leaves in the store.
  await TestBed.inject(KeyValueStorage).removeStudentValues();
  local.set('student_uuid', 'S2');
  await answers.send();
  expect(await answers.unsent()).toBeNull();
  expect(getOnBoardingSearchResults).toHaveBeenCalledOnce();

  local.set('student_uuid', 'S1');
  expect(await answers.unsent()).toEqual(preferences);
  await answers.send();
  expect(getOnBoardingSearchResults).toHaveBeenLastCalledWith(
    expect.objectContaining({ onboarding: preferences }),
  );
  expect(await answers.unsent()).toBeNull();
});

it('do not replace qualification answers that were saved after the first try', async () => {
  const { answers, sendStudyCountry, getOipJson } = await setUp();
  sendStudyCountry.mockImplementationOnce(failed);
  await answers.send();
  const oipAcademicQualifications = { id: 'S1', studyCountry: 'NG-Nigeria' };
  getOipJson.mockReturnValueOnce(of({ oipAcademicQualifications } as OipQualificationRecord));
  await answers.send();
  expect(sendStudyCountry).toHaveBeenCalledOnce();
  expect(await answers.unsent()).toBeNull();
});

it('do not replace preferences that could not be read', async () => {
  const { answers, getOnBoardingSearchResults } = await setUp(true);
  await answers.send();
  expect(getOnBoardingSearchResults).not.toHaveBeenCalled();
});
