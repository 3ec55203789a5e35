/*
 * Decides whether a student gets an offer in principle, first roughly and then for good. Both
 * decisions read the stored record and write to the same per-student state: the summary only notes
 * progress, while the full decision adds an offer or notes a refusal. The rules themselves are
 * applied elsewhere; what matters here is the order of the checks and what each outcome leaves
 * behind.
 */
import type { OipSubmitResponse } from '../../src/wire/offers';
import type { Course } from '../courses/catalogue';
import type { Student } from '../students';
import { entryRules, hasRulesFor, judge, meetsSummaryRules } from './entry-rules';
import { intakesOf } from './intakes';
import { type Offer, qualificationsOf, studyCountryOf } from './qualifications';

export const MOST_OFFERS = 5;

const excludes = (course: Course, geoCountry: string) =>
  entryRules(course).excludedCountries.includes(geoCountry);

export function decideSummary(student: Student, course: Course, geoCountry: string): OipSubmitResponse {
  const { stored, progress } = qualificationsOf(student);
  const isMatched = meetsSummaryRules(stored, course);
  // Existing progress is kept, so repeating the summary can't move a course back. A failed match
  // leaves no trace.
  if (isMatched && !progress.has(course.id)) progress.set(course.id, 'SUMMARY');
  return {
    isMatched,
    qualificationCountryOipRulesAvailable: hasRulesFor(studyCountryOf(stored)),
    geoCountryExcludedByInstitutionforOIP: excludes(course, geoCountry),
  };
}

export function decideOffer(
  student: Student,
  course: Course,
  geoCountry: string,
  intakeId?: string | null,
): OipSubmitResponse {
  const { stored, offers, progress, refused } = qualificationsOf(student);
  // Counts the offers when it is called, so a new offer has to be in the list first.
  const issued = ({ oipId, oipEngineStatus }: Offer): OipSubmitResponse => ({
    message: 'ISSUED',
    oipId,
    oipEngineStatus,
    successfulOipOfferCount: offers.length,
  });

  // A request that is repeated after a lost response must not use up another offer.
  const earlier = offers.find(({ courseId }) => courseId === course.id);
  if (earlier) return issued(earlier);
  // The order decides which reason is given: an excluded country is named even when the limit is
  // reached as well. These early answers change nothing.
  if (excludes(course, geoCountry))
    return { message: 'NOT_ISSUED', geoCountryExcludedByInstitutionforOIP: true };
  if (!hasRulesFor(studyCountryOf(stored))) return { message: 'QUAL_COUNTRY_OIP_RULE_NOT_AVAILABLE' };
  if (!course.instantAnswer) return { message: 'NO_OIP_AVAILABLE' };
  if (offers.length >= MOST_OFFERS) return { message: 'OFFER_LIMIT_REACHED' };

  const verdict = judge(stored, course);
  if (verdict === 'refused') {
    refused.add(course.id);
    // The next check starts at the detailed questions, where the student can correct an answer.
    progress.set(course.id, 'SUMMARY');
    return { message: 'NOT_ISSUED' };
  }
  // A missing or unknown intake id is no error; the offer then gets the first intake of the
  // course.
  const intake = intakesOf(course).find(({ courseAvailabilityId }) => courseAvailabilityId === intakeId);
  // Numbered by the offers already held: the first is OIP-1001, the third OIP-1003. Two students
  // can hold the same id, so it has to be looked up among one student's own offers.
  const offer: Offer = {
    oipId: `OIP-${1001 + offers.length}`,
    courseId: course.id,
    intake: intake?.intakeDetails.description ?? course.intakes[0] ?? '',
    oipEngineStatus: verdict === 'met' ? 'OIP_ISSUED' : 'OIP_ISSUED_CONDITIONS',
  };
  offers.push(offer);
  return issued(offer);
}
