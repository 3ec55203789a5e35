import { TestBed } from '@angular/core/testing';
import { StudentDetails } from '@app/core/api/account/student-details';
import { FreshReads } from '@app/core/base/async/fresh-reads';
import { AppLogTrackService } from '@app/core/base/diagnostics/app-log-track.service';
import { Popups } from '@app/core/base/overlay/popups';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import { PhoneChange } from '@app/core/flows/verification/phone-change';
import { VerificationChecks } from '@app/core/flows/verification/verification-checks';
import { IdentityClient } from '@app/platform/identity/identity-client';
import { of } from 'rxjs';
import { QuestionnaireAlerts } from '../engine/alerts';
import { describe, expect, it, vi } from 'vitest';
import { PhoneEntry } from './phone-entry';
import { GATES, VerificationGate } from './verification-gate';

const WITH_CODE = '+65 81234567';
const WITHOUT_CODE = '+61 412345678';
const OLD = '+6598765432';

interface Situation {
  entered: string;
  /** The account's verified number. */
  verified?: string;
  email?: 'verified' | 'dismissTrue' | 'emailNotVerified';
  confirms?: boolean;
  /** The first request for the dial codes gets no list. */
  listMissed?: boolean;
  code?: 'otpUpdatedSuccessfully' | 'popupClosed' | { code: string };
}

async function setUp({
  entered,
  verified,
  email = 'verified',
  confirms = true,
  code,
  listMissed,
}: Situation) {
  const dialogs: string[] = [];
  const shown = <T>(name: string, result: T) => (dialogs.push(name), Promise.resolve(result));
  let attributes = { phone_number: verified ?? '', phone_number_verified: String(Boolean(verified)) };
  const dialCodes = [
    { name: 'SG', code: '+65', minLength: '8', maxLength: '8', turnOffOtp: 'on' },
    { name: 'AU', code: '+61', minLength: '9', maxLength: '9', turnOffOtp: 'off' },
  ];
  const lists = listMissed ? [null] : [];
  const change = (dialCode: string, number: string) => {
    const result = code ?? 'otpUpdatedSuccessfully';
    const isProven = String(result === 'otpUpdatedSuccessfully');
    attributes = { phone_number: dialCode + number, phone_number_verified: isProven };
    return shown('code', result);
  };
  const checks = {
    isEmailVerified: async () => email === 'verified',
    askToVerify: () => shown('e-mail', email),
  };
  local.set('email_verification', 'on');
  TestBed.configureTestingModule({
    providers: [
      {
        provide: AppLogTrackService,
        useValue: { dialCodeList: () => of(lists.length ? lists.pop() : dialCodes) },
      },
      { provide: KeyValueStorage, useValue: { get: async () => 'AU' } },
      { provide: IdentityClient, useValue: { currentUser: async () => ({ attributes }) } },
      { provide: Popups, useValue: { confirm: () => shown('confirm', confirms) } },
      { provide: PhoneChange, useValue: { change } },
      { provide: VerificationChecks, useValue: checks },
      { provide: StudentDetails, useValue: { record: new FreshReads() } },
      { provide: QuestionnaireAlerts, useValue: { wentWrong: () => dialogs.push('toast') } },
    ],
  });
  const phone = TestBed.runInInjectionContext(() => new PhoneEntry());
  phone.preset(entered);
  await phone.load();
  const pass = (gate: keyof typeof GATES) => TestBed.inject(VerificationGate).pass(phone, GATES[gate]);
  return { phone, pass, dialogs };
}

describe('VerificationGate', () => {
  const unchanged = { entered: '+65 98765432', verified: OLD };

  it.each<[keyof typeof GATES, Situation, string[], boolean]>([
    ['courseOffer', unchanged, [], true],
    ['courseOffer', { ...unchanged, email: 'emailNotVerified' }, ['e-mail'], false],
    ['enquiry', { ...unchanged, email: 'emailNotVerified' }, [], true],
    ['courseOffer', { entered: WITH_CODE, verified: OLD }, ['confirm', 'code'], true],
    ['detailedOffer', { entered: WITH_CODE, verified: OLD }, ['confirm', 'code'], true],
    ['profile', { entered: WITH_CODE, verified: OLD }, ['code'], true],
    ['applicationSection', { entered: WITHOUT_CODE, verified: OLD }, ['confirm'], true],
    ['applicationDetails', { entered: WITHOUT_CODE, email: 'dismissTrue' }, ['e-mail'], false],
    ['detailedOffer', { entered: WITHOUT_CODE, email: 'dismissTrue' }, ['e-mail'], true],
    ['profile', { entered: WITHOUT_CODE, email: 'dismissTrue' }, ['e-mail'], true],
    ['enquiry', { entered: WITH_CODE, listMissed: true }, ['code'], true],
    ['enquiry', { entered: WITH_CODE, email: 'dismissTrue' }, ['e-mail', 'code'], true],
    ['enquiry', { entered: WITH_CODE, email: 'emailNotVerified' }, ['e-mail'], false],
    ['detailedOffer', { entered: WITH_CODE, email: 'emailNotVerified' }, ['e-mail', 'code', 'e-mail'], false],
  ])('%s with %o shows %o and sends: %s', async (gate, situation, expected, sends) => {
    const { pass, dialogs } = await setUp(situation);
    expect(await pass(gate)).toBe(sends);
    expect(dialogs).toEqual(expected);
  });

  it('asks for the code again after an abandoned check', async () => {
    const { pass, dialogs } = await setUp({ entered: WITH_CODE, verified: OLD, code: 'popupClosed' });
    expect([await pass('courseOffer'), await pass('courseOffer')]).toEqual([false, false]);
    expect(dialogs).toEqual(['confirm', 'code', 'code']);
  });

  it.each([WITH_CODE, WITHOUT_CODE])('puts the verified number back when %s is declined', async (entered) => {
    const { phone, pass } = await setUp({ entered, verified: OLD, confirms: false });
    expect(await pass('enquiry')).toBe(false);
    expect([phone.stored(), phone.isVerified()]).toEqual(['+65 98765432', true]);
  });

  it.each([
    ['TooManyRequestsException', 'limit'],
    ['LimitExceededException', 'limit'],
    ['InvalidParameterException', 'invalid'],
    ['NetworkError', 'toast'],
    ['{"code":429,"incident_id":"A1"}', 'nothing more'],
  ])('after the refusal %s shows %s', async (code, expected) => {
    const { phone, pass, dialogs } = await setUp({ entered: WITH_CODE, code: { code } });
    expect(await pass('enquiry')).toBe(false);
    const shown = {
      limit: phone.limitExceedFlag(),
      invalid: phone.problem() === 'invalid',
      toast: dialogs.includes('toast'),
    };
    expect(Object.entries(shown).flatMap(([name, isShown]) => (isShown ? name : []))).toEqual(
      expected === 'nothing more' ? [] : [expected],
    );
    phone.control.setValue('81234568');
    expect(phone.problem()).toBeNull();
  });

  it('ends with the closed code popup, so that the next tap on the button counts', async () => {
    const { phone, pass } = await setUp({ entered: WITH_CODE, code: 'popupClosed' });
    const read = phone.readAccount.bind(phone);
    const reads = vi.spyOn(phone, 'readAccount').mockImplementationOnce(read);
    reads.mockImplementation(() => new Promise(() => undefined));
    expect(await pass('enquiry')).toBe(false);
  });
});
