import { joined } from '@app/core/base/formats/joined';
import { ordinal } from '@app/core/base/formats/ordinal';
import type { CourseSummary } from '@wire/courses';

/** "12th/300"; empty without a rank. */
export const rankText = (
  { theRanking, the_total_ranking }: Partial<Pick<CourseSummary, 'theRanking' | 'the_total_ranking'>>,
  separator = '/',
): string => (theRanking ? joined([ordinal(theRanking), the_total_ranking], separator) : '');

/** The backend also sends "UK" and three-letter codes. */
export const flagCode = (countryCode: string): string =>
  countryCode.slice(0, 2).toUpperCase().replace('UK', 'GB');
