/*
 * Pins down which footer buttons and intake action follow from the state of an application. Each
 * table row overrides a few fields of one base state, so a row shows just what differs from it.
 * The first two tables cover students without and with in-app application, and the third covers a
 * single intake.
 */
import type { HeaderCtaData } from '@wire/detail-header';
import { intakeAction } from '../../hub/tabs/intake-action';
import { ctaFooter, CtaLabels, samFooter } from './footer-rules';

/**
 * The starting point of each row: an offer is possible, none has been started, and both enquiring
 * and applying are open.
 */
const offerable: HeaderCtaData = {
  isOipableFlag: true,
  oipCountryEnabled: 'Y',
  oipStatus: 'NO_OIP_AVAILABLE',
  completionStatus: 'YET_TO_START',
  oipEngineStatus: '',
  enquireCta: true,
  ctaLabel: CtaLabels.apply,
};
const applied = { ctaLabel: CtaLabels.applied };
const withOffer = { oipStatus: 'IN_PROGRESS' };
const pending = { oipStatus: 'PENDING_DECISION' };
const notOfferable = { isOipableFlag: false };
const countryOff = { oipCountryEnabled: 'N' };

// An explicit undefined in a row replaces the base value when spread, so it tests a missing field.
// Later spreads win over earlier ones.
it.each<[HeaderCtaData, string[]]>([
  [{}, ['check']],
  [{ completionStatus: 'DETAILED' }, ['decision']],
  [{ oipStatus: 'DECISION_MADE' }, ['decision']],
  [pending, ['pending']],
  [withOffer, ['view']],
  [{ oipStatus: 'EXPIRED' }, []],
  [{ ...notOfferable, ...withOffer }, ['view', 'apply']],
  [{ ...countryOff, ...withOffer }, ['apply']],
  [{ ...countryOff, oipEngineStatus: undefined }, []],
  [{ ...notOfferable, enquireCta: false }, []],
  [{ oipCountryEnabled: undefined }, []],
])('gives a student without in-app application for %j the footer %j', (state, footer) => {
  // toEqual compares the order too, and the order of the roles is the order of the buttons.
  expect(ctaFooter({ ...offerable, ...state })).toEqual(footer);
});

// The same state can give a different footer here: a pending decision shows a pending button in
// the first table but nothing in this one.
it.each<[HeaderCtaData, string[]]>([
  [{}, ['check', 'apply']],
  [{ oipStatus: 'DECISION_MADE' }, ['check', 'apply']],
  [{ completionStatus: 'COMPLETED', ...applied }, ['decision', 'applied']],
  [{ completionStatus: 'IN_PROGRESS' }, ['apply']],
  [countryOff, ['apply']],
  [{ ctaLabel: 'Apply now' }, ['check']],
  [withOffer, ['apply', 'view']],
  [{ ...withOffer, ...applied }, ['view', 'applied']],
  [{ ...withOffer, ...applied, ...notOfferable }, ['view', 'applied']],
  [{ ...withOffer, ctaLabel: '' }, ['view']],
  [{ ...withOffer, ...countryOff }, ['apply']],
  [{ ...withOffer, ...countryOff, ...applied }, []],
  [{ ...withOffer, ...countryOff, ...applied, ...notOfferable }, ['applied']],
  [pending, []],
  [{ ...pending, ...notOfferable }, ['apply']],
])('gives a student with in-app application for %j the footer %j', (state, footer) => {
  expect(samFooter({ ...offerable, ...state })).toEqual(footer);
});

// Null means no action. Enquire needs both switches off: either one alone gives null, and so does
// an engine status of OFFER.
it.each<[HeaderCtaData, string | null]>([
  [{ oipStatus: 'DECISION_MADE' }, 'decision'],
  [{ ...notOfferable, ...countryOff }, 'enquire'],
  [{ ...notOfferable, ...countryOff, oipEngineStatus: 'OFFER' }, null],
  [countryOff, null],
  [notOfferable, null],
])('gives an intake with %j the action %s', (state, action) => {
  expect(intakeAction({ ...offerable, ...state })).toBe(action);
});
