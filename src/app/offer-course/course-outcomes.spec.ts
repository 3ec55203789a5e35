/*
 * Checks which screen a save's response leads to. Each row names a reader, gives it a response and
 * states the expected outcome; one shared test body looks the reader up in `read` and compares the
 * result. The rows reuse two response fragments and keep no state between them, so their order is
 * free.
 */
import type { OipSubmitResponse } from '@wire/offers';
import { expect, it } from 'vitest';
import {
  detailsOutcome,
  type Outcome,
  recheckOutcome,
  summaryOutcome,
  termsOutcome,
} from './course-outcomes';

/**
 * The keys double as the row names, so `keyof typeof read` rejects a row for a save without a
 * reader.
 */
const read = {
  summary: summaryOutcome,
  recheck: recheckOutcome,
  details: detailsOutcome,
  terms: termsOutcome,
};
const rules = { qualificationCountryOipRulesAvailable: true };
/**
 * Spread into rows to show when the exclusion counts: a terms save with ISSUED still succeeds, one
 * with NOT_ISSUED ends in geoCountryFail.
 */
const excluded = { geoCountryExcludedByInstitutionforOIP: true };

// `JSON.parse` returns `any`, so a row can hold explicit nulls whatever the response type says;
// they count as absent, just as `{}` does.
it.each<[keyof typeof read, OipSubmitResponse, Outcome | null]>([
  ['summary', { ...rules, isMatched: true }, { face: 'success', kind: 'SQ' }],
  ['summary', { ...rules, isMatched: false }, { face: 'failure', kind: 'SQ' }],
  [
    'summary',
    { qualificationCountryOipRulesAvailable: false, isMatched: true },
    { face: 'failure', kind: 'countryFail' },
  ],
  ['summary', { type: 'Exception' }, { face: 'failure', kind: 'SQ' }],
  ['summary', {}, null],
  ['summary', JSON.parse('{"isMatched":null,"qualificationCountryOipRulesAvailable":null}'), null],
  ['recheck', { ...rules, ...excluded, isMatched: true }, { face: 'failure', kind: 'geoCountryFail' }],
  ['recheck', { ...rules, isMatched: false }, { face: 'failure' }],
  ['details', { message: 'NO_OIP_AVAILABLE' }, { face: 'failure', kind: 'DQ', keepsBody: true }],
  ['details', { message: 'OFFER_LIMIT_REACHED' }, { face: 'failure', kind: 'OLR' }],
  ['details', { message: 'ISSUED', type: 'Exception' }, { face: 'failure', kind: 'DQ' }],
  [
    'details',
    { ...excluded, message: 'NOT_ISSUED' },
    { face: 'failure', kind: 'geoCountryFail', keepsBody: true },
  ],
  ['details', {}, null],
  ['terms', { ...excluded, message: 'ISSUED' }, { face: 'success', kind: 'DQ' }],
  [
    'terms',
    { ...excluded, message: 'NOT_ISSUED' },
    { face: 'failure', kind: 'geoCountryFail', keepsBody: true },
  ],
  ['terms', { message: 'OFFER_LIMIT_REACHED' }, { face: 'failure', kind: 'OLR', keepsBody: true }],
  ['terms', { type: 'Exception' }, null],
])('the %s save with %o leads to %o', (save, response, outcome) =>
  expect(read[save](response)).toEqual(outcome),
);
