/*
 * Checks where a tap on the offer check leads and what it leaves in local storage. The helper
 * builds one student from a usual case plus differences, replaces the services around the
 * pre-check with fakes, and collects each alert or page opened as a word in a list. Local storage
 * is the real one, so the last two tests can read it after the tap.
 */
import { TestBed } from '@angular/core/testing';
import { OipService } from '@app/core/api/offers/oip.service';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UtilityService } from '@app/core/utility.service';
import { OfferStart } from '@app/courses/public/offer-start';
import { OfferPreCheck } from './offer-pre-check';

const india = { oipAcademicQualifications: { id: '', studyCountry: 'IN-India' } };
/**
 * The case in which everything calls for the backlog question, so a table row needs to name only
 * what turns it away. The casts widen the types so that a row may pass null or undefined.
 */
const usual = {
  stored: india as object | null,
  fetched: india as object | null,
  live: 'Y',
  preferred: 'Postgraduate' as string | undefined,
  completionStatus: 'COMPLETED',
};

/** Where a tap leads: the kind of the update alert, the study level alert or the offer page. */
async function tap(differences: Partial<typeof usual>): Promise<string[]> {
  // A key that is present with the value undefined still overrides the usual one, which is how a
  // row removes the preferred level.
  const { stored, fetched, live, preferred, completionStatus } = { ...usual, ...differences };
  // Clearing happens before the tap and not after it: answers of an earlier test are gone, while
  // those of this tap stay readable.
  localStorage.clear();
  if (stored) local.set('formInpayjson', JSON.stringify(stored));
  local.set('pg_backlog_live', live);
  const outcomes: string[] = [];
  const offerStart = {
    storeFailureReturn: vi.fn(),
    handOver: vi.fn(),
    forgetIntake: vi.fn(),
    fetchAnswers: async () => fetched,
    preferredLevel: async () => preferred,
    openOfferPage: () => outcomes.push('offer page'),
  };
  // The preferred level is read in two places, through preferredLevel() for the update rule and
  // from storage for the level comparison. Both fakes must agree.
  const preferences = { preferredStudyLevel: preferred ? [{ study_level_name: preferred }] : [] };
  TestBed.configureTestingModule({
    providers: [
      { provide: OfferStart, useValue: offerStart },
      { provide: AnalyticsService, useValue: { track: vi.fn() } },
      { provide: KeyValueStorage, useValue: { get: async () => preferences } },
      {
        provide: OipService,
        useValue: { showAlertQues: (...args: string[]) => outcomes.push(args[3] ?? '') },
      },
      {
        provide: UtilityService,
        useValue: { loadDefaultQualificationJson: vi.fn(), showAlert: () => outcomes.push('level alert') },
      },
    ],
  });
  // The page watch answers false, meaning the student is still there; true would end the check
  // without an outcome.
  const context = { route: { params: {}, query: {} }, watchPage: () => async () => false };
  const preCheck = TestBed.runInInjectionContext(() => new OfferPreCheck(context));
  await preCheck.oipCheck({}, { studyLevel: 'Postgraduate', completionStatus });
  return outcomes;
}

it.each<[string, Partial<typeof usual>, string]>([
  ['a postgraduate from India without a backlog count', {}, 'numberOfBacklogs'],
  ['the same with the rule switched off', { live: 'N' }, 'offer page'],
  ['the same who has only answered the summary', { completionStatus: 'SUMMARY' }, 'offer page'],
  ['the same without stored answers', { stored: null }, 'offer page'],
  ['the same when the answers cannot be fetched', { fetched: null }, 'offer page'],
  ['a student who prefers another level', { preferred: 'Undergraduate' }, 'level alert'],
  ['a student without a preferred level', { preferred: undefined }, 'offer page'],
])('leads %s', async (_, differences, outcome) => {
  // Comparing the whole list also proves that nothing else opened, for example the offer page
  // behind an alert.
  expect(await tap(differences)).toEqual([outcome]);
});

it('keeps the stored answers when the fresh ones cannot be fetched', async () => {
  await tap({ fetched: null });
  expect(local.readJson('formInpayjson')).toEqual(india);
});

// With storage cleared there is no 'studyLevel' either, so this goes through the degree template.
it('stores a template when there are neither stored nor fresh answers', async () => {
  await tap({ stored: null, fetched: null });
  expect(local.readJson('formInpayjson')).toHaveProperty('oipAcademicQualifications');
});
