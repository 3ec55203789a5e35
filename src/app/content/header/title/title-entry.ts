/*
 * Derives display values from a title entry and saves the facts that later steps of the student's
 * journey need. `startDateText` and `offerTag` only compute, while `storePageFacts` writes to
 * local storage and also reads the student's flag from there, so its result depends on when it is
 * called.
 */
import { formatDate } from '@angular/common';
import { hasInstantAnswer } from '@app/core/api/courses/course-actions';
import { feeText } from '@app/core/base/formats/fee-text';
import { local } from '@app/core/base/storage/text-store';
import type { HeaderTitleEntry } from '@wire/detail-header';
import type { PageRoute } from '../../page-route';

/** "01.09.2026" as "1 September 2026"; empty for anything else. Built in local time, so it never slips by a day. */
export function startDateText(startDate: string | undefined): string {
  // Without a match `exec` gives null, and the empty array leaves all three parts undefined;
  // checking `year` alone is then enough.
  const [, day, month, year] = /^(\d\d?)\.(\d\d?)\.(\d{4})$/.exec(startDate?.trim() ?? '') ?? [];
  if (!year) return '';
  // Months count from 0 in `Date`, so '01.09.2025' becomes `new Date(2025, 8, 1)`.
  return formatDate(new Date(Number(year), Number(month) - 1, Number(day)), 'd MMMM y', 'en-US');
}

/**
 * With the flag at 'N' the offer state plays no part. With 'Y' a received offer comes first, and
 * the other tag needs an explicit 'No'. Any other flag, such as null before it is known, gives no
 * tag.
 */
export function offerTag(
  title: HeaderTitleEntry,
  samEnabled: string | null,
): 'Tivrel' | 'Offer received' | null {
  const isOfferable = hasInstantAnswer(title);
  if (samEnabled === 'N') return isOfferable ? 'Tivrel' : null;
  if (samEnabled !== 'Y') return null;
  if (title.offerReceived === 'Yes') return 'Offer received';
  return isOfferable && title.offerReceived === 'No' ? 'Tivrel' : null;
}

/** Offers, applications and reports started from this page read these values later. */
export function storePageFacts(
  title: HeaderTitleEntry,
  providerId: string,
  { params, query }: PageRoute,
): void {
  // False unless the flag is 'Y', and spreading false adds nothing. Otherwise these fields, spread
  // last, replace the title's: with 'UG' in the title and 'Undergraduate' in the query,
  // `courseData` gets 'Undergraduate'.
  const forApplication = local.get('samEnabledCountry') === 'Y' && {
    // Shared links, best matches and the tracker's cards name no level.
    studyLevel: query.studyLevel || (title.studyLevel ?? ''),
    countryId: query.countryId ?? '',
    studyLevelId: query.studyLevelId ?? '',
  };
  const courseData = {
    courseId: params.courseId,
    countryCode: title.countryCode ?? '',
    startDateDesc: title.startDateDesc ?? '',
    studyLevel: title.studyLevel ?? '',
    courseTitle: title.courseTitle ?? '',
    institutionName: title.institutionName ?? '',
    heroImage: title.heroImage ?? '',
    institutionId: providerId,
    countryName: title.countryName ?? '',
    rank: title.theRanking || '',
    total_rank: title.the_total_ranking || '',
    ...forApplication,
  };
  local.remove('courseDetails');
  local.set('studyLevelDescription', title.studyLevelDescription);
  local.set('courseData', JSON.stringify(courseData));
  if (title.countryName) local.set('countryName', title.countryName);
  if (title.title) local.set('articleTitle', title.title);
  local.set('studyLevel', title.studyLevel);
  // A cost replaces the stored fee, a course without one clears it, and a title that is no course
  // leaves it alone.
  if (title.cost) local.set('courseFee', feeText(title.currency, title.cost));
  else if (title.courseTitle) local.remove('courseFee');
}
