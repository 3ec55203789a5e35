import type { ResultKind } from '@app/offer-course/public/offer/offer-flow';
import type { OipSubmitResponse } from '@wire/offers';

const KINDS: Record<string, ResultKind | undefined> = {
  ISSUED: 'DQ',
  NOT_ISSUED: 'OIPFail',
  NO_OIP_AVAILABLE: 'OIPFail',
  OFFER_LIMIT_REACHED: 'OLR',
  QUAL_COUNTRY_OIP_RULE_NOT_AVAILABLE: 'countryFail',
};

/** The result that a response stands for, if any. Only "DQ" is a success. An excluded country counts before all else. */
export const resultKindOf = (response: OipSubmitResponse): ResultKind | undefined =>
  response.geoCountryExcludedByInstitutionforOIP ? 'geoCountryFail' : KINDS[response.message ?? ''];
