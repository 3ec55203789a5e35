import { ordinalSuffix } from '@app/core/base/formats/ordinal';
import type { CourseSummary } from '@wire/courses';

/** Joins the parts that are there, so that a missing one leaves no stray separator. */
export const joined = (parts: (string | number | null | undefined)[], separator = ', '): string =>
  parts.filter(Boolean).join(separator);

/** "12th"; empty without a rank. */
export const ordinal = (rank: number | undefined): string => (rank ? `${rank}${ordinalSuffix(rank)}` : '');

/** "12th/300"; empty without a rank. */
export const rankText = (
  { theRanking, the_total_ranking }: Pick<CourseSummary, 'theRanking' | 'the_total_ranking'>,
  separator = '/',
): string => (theRanking ? joined([ordinal(theRanking), the_total_ranking], separator) : '');

/** "GBP 18,000"; empty without a fee. */
export const feeText = (
  { currency, courseFee }: Pick<CourseSummary, 'currency' | 'courseFee'>,
  separator = ' ',
): string => (courseFee ? joined([currency, courseFee], separator) : '');

/** The backend also sends "UK" and three-letter codes. */
export const flagCode = (countryCode: string): string =>
  countryCode.slice(0, 2).toUpperCase().replace('UK', 'GB');

export const hasInstantAnswer = (
  course: Partial<Pick<CourseSummary, 'isOipableFlag' | 'oipCountryEnabled'>>,
): boolean => Boolean(course.isOipableFlag) && course.oipCountryEnabled === 'Y';
