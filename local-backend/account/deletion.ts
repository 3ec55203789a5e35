/*
 * Plays the backend's part in deleting an account: it serves the terms, mails a code, records the
 * acceptance and acknowledges the final e-mail request. Each operation declares the shape of its
 * query or body and of its result next to its handler. The acceptance is kept on the student,
 * while the code is only mailed and returned.
 */
import { randomInt } from 'node:crypto';
import {
  DeletionCodeAnswer,
  DeletionTermsAcceptance,
  DeletionTermsStatus,
} from '../../src/wire/account-deletion';
import { SnakeIds } from '../../src/wire/identity';
import { optional, record, text } from '../../src/wire/record';
import { sendMessage } from '../mailbox';
import { operation } from '../operation';
import { Received, received } from '../start/operations';

const statement = [
  'You can ask us at any time to erase what we know about you.',
  'We keep only what the law tells us to keep, such as invoices, and only for as long as it says.',
  'Institutions to which you have applied hold their own records: please ask them as well.',
]
  .map((paragraph) => `<p>${paragraph}</p>`)
  .join('');

export const deletionOperations = [
  operation('GET', 'v4/mobile-app/user/get-latest-terms-version', {
    query: record({
      student_uuid: optional(text),
      device_uuid: optional(text),
      cognito_uuid: optional(text),
      email: optional(text),
    }),
    result: DeletionTermsStatus,
    // The acceptance is whatever the PUT below last stored on the student.
    handle: ({ student }) => ({
      userTcAcceptance: student.deletion,
      latestTermsAndPolicy: statement,
      latestTcVersion: '3.1',
    }),
  }),
  // The company's backend e-mails the code, and sends it along for the app to compare.
  operation('GET', 'v4/mobile-app/user/forget-me/generate-otp', {
    query: record({
      studentUuid: optional(text),
      firstName: optional(text),
      deviceUuid: optional(text),
      cognitoUuid: optional(text),
      email: optional(text),
    }),
    result: DeletionCodeAnswer,
    // The number lies between 0 and 999999 and is padded to six digits, so 42 becomes "000042".
    // The mail and the answer carry the same string.
    handle({ email }) {
      const generatedOtp = String(randomInt(1_000_000)).padStart(6, '0');
      sendMessage(email, `Your code to delete your account is ${generatedOtp}`);
      return { generatedOtp };
    },
  }),
  operation('PUT', 'v4/mobile-app/user/update-terms-policy-version', {
    body: DeletionTermsAcceptance,
    result: Received,
    handle({ body, student }) {
      student.deletion = body.student.studyRelatedUvoInfo.deleteAccountTcAcceptance;
      return received;
    },
  }),
  operation('POST', 'v4/mobile-app/user/email-trigger', {
    body: SnakeIds,
    result: Received,
    // Only acknowledges the request: no message is sent and the student stays as it was.
    handle: () => received,
  }),
];
