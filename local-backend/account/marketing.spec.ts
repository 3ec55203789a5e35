/*
 * Checks that a marketing answer posted to `students` comes back both in the enquiry form and in
 * the closing form of an offer. One student record carries the answer between the calls, so the
 * steps depend on their order: nothing said yet, then yes, then no.
 */
import type { OipShowFormRequest } from '../../src/wire/offers';
import { enquiryOperations } from '../enquiry/operations';
import { closingForm } from '../offers/forms';
import type { Call, Operation } from '../operation';
import { Students } from '../students';
import { accountOperations } from './operations';

const named = (operations: Operation[], path: string) =>
  operations.find((one) => one.method === 'POST' && one.path === `v4/mobile-app/${path}`);

it('keeps whether a student agrees to marketing messages, for enquiries and offer checks', () => {
  const students = new Students();
  const student = students.add({ email: 'amara@example.com' });
  // Posts the answer before it reads the enquiry form, so the returned text already reflects the
  // new answer.
  const say = (answer: 'yes' | 'no') => {
    const marketingAcceptance = { acceptEmails: answer, acceptSms: answer, acceptPhoneCalls: answer };
    const call = { body: { marketingAcceptance }, email: student.email, student, students };
    named(accountOperations, 'students')?.handle(call as unknown as Call<unknown, unknown>);
    return JSON.stringify(
      named(enquiryOperations, 'enquiry/show-form')?.handle(call as unknown as Call<unknown, unknown>),
    );
  };
  // Built again at each call, because the form shows the record as the last `say` left it.
  const forOffer = () => JSON.stringify(closingForm({} as OipShowFormRequest, student));
  expect(forOffer()).toContain('"marketingAcceptance":"false"');
  expect(say('yes')).toContain('"acceptSms":"yes"');
  expect(forOffer()).toContain('"marketingAcceptance":"true"');
  expect(say('no')).toContain('"acceptSms":"no"');
  expect(forOffer()).toContain('"marketingAcceptance":"false"');
});
