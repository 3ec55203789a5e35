import { TestBed } from '@angular/core/testing';
import { SignUpService } from '@app/core/api/account/sign-up.service';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { keepStudentId } from '@app/core/student/identity/student-id';
import { OipService } from '@app/core/api/offers/oip.service';
import { OnBoardingService } from '@app/core/api/onboarding/on-boarding.service';
import { noPreferences } from '@app/core/student/preferences/study-preferences';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { of } from 'rxjs';
import { OnboardingAnswers } from './onboarding-answers';

const country = { issuedCountry: [{ issuedCountry_id: 'IN', issuedCountry_name: 'India' }] };

async function send(unread = false) {
  const sendStudyCountry = vi.fn(() => of({}));
  const getOnBoardingSearchResults = vi.fn(() => of({ status_code: 200 }));
  const getUserPreferences = () => of({ message: 'success', user_preferences: {} });
  TestBed.configureTestingModule({
    providers: [
      { provide: SignUpService, useValue: { getUserPreferences, sendStudyCountry } },
      { provide: OnBoardingService, useValue: { getOnBoardingSearchResults } },
      { provide: OipService, useValue: { getOipJson: () => of({}) } },
      { provide: AnalyticsService, useValue: { getUDID: () => Promise.resolve({}) } },
    ],
  });
  const storage = TestBed.inject(KeyValueStorage);
  const preferredStudyLevel = [{ study_level_id: '1', study_level_name: 'Undergraduate' }];
  await storage.set(
    'UserPreferences',
    unread ? noPreferences() : { ...noPreferences(), preferredStudyLevel },
  );
  await storage.set('preferencesUnread', unread);
  await storage.set('issuedCountry', country);
  keepStudentId('S1', 'amara@example.com');
  await TestBed.inject(OnboardingAnswers).send();
  return { sendStudyCountry, getOnBoardingSearchResults };
}

it('reach a backend that leaves out the lists in which the student has chosen nothing', async () => {
  const { sendStudyCountry, getOnBoardingSearchResults } = await send();
  expect(getOnBoardingSearchResults).toHaveBeenCalledOnce();
  expect(sendStudyCountry).toHaveBeenCalledWith({}, country, expect.anything());
});

it('do not replace preferences that could not be read', async () => {
  const { getOnBoardingSearchResults } = await send(true);
  expect(getOnBoardingSearchResults).not.toHaveBeenCalled();
});
