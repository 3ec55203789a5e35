/*
 * Checks how the template, the student's answers and the context are merged into enquiry and offer
 * messages, and how the student record varies with the sending form. All tests share the constants
 * below, so the message builders must leave them unchanged. A refused offer is followed through
 * both steps: the offer message is built first and then converted into an enquiry.
 */
import type { BusinessProcessMessage } from '@wire/enquiry';
import { enquiryAfterRefusal, enquiryMessage, offerMessage } from './enquiry-message';
import { type LeadAnswers, studentRecord } from './student-record';

/**
 * The fields cover the merge rules: the blank plan date takes the answer '2027', while
 * 'Postgraduate' wins over the answered 'Undergraduate'. Only empty strings are dropped, so null
 * and 0 have to survive.
 */
const template: BusinessProcessMessage = {
  processName: 'Enquiry',
  eventType: 'Student Enquired',
  messageBody: { studyPlanDate: '', studyLevelIPreferIs: 'Postgraduate', note: '', partner: null, score: 0 },
};
const answers: LeadAnswers = {
  firstName: 'Amara',
  email: 'a@example.com',
  dialCode: '+234',
  mobile: '803',
  heardFrom: { value: '20', text: 'A friend' },
  country: 'UK',
  studyPlanDate: '2027',
  studyLevel: 'Undergraduate',
  termsAccepted: true,
  marketingAccepted: false,
};
/**
 * Months count from zero, so this is 9 March 2027, 21:05:07. The expected stamp '09-03-2027
 * 09:05:07.7' has the hour on a 12-hour clock and the second 7 again after the dot.
 */
const context = {
  termsVersion: '5.0',
  siteId: 'Nigeria',
  correlationId: 'X1',
  countryCode: 'NG',
  now: new Date(2027, 2, 9, 21, 5, 7),
};
const offer = { studentProfileId: 'S1', courseAvailabilityId: 'O1', studyLevel: 'PG' };

it('sends an enquiry with what the template says, without its blank fields', () => {
  const { messageBody, ...head } = enquiryMessage(template, answers, context);
  expect(head).toEqual({ processName: 'Enquiry', eventType: 'Student Enquired', correlationId: 'X1' });
  expect(messageBody).toMatchObject({
    timeStamp: '09-03-2027 09:05:07.7',
    studyPlanDate: '2027',
    studyLevelIPreferIs: 'Postgraduate',
    partner: null,
    score: 0,
    marketingAcceptance: 'false',
    marketingTerm: '',
  });
  // `toMatchObject` ignores surplus fields, so the absent ones need checks of their own.
  // `marketingTerm` stays although it is blank, because it is added after the filter.
  for (const name of ['note', 'courseName', 'marketingAdvertiser'])
    expect(messageBody).not.toHaveProperty(name);
});

it('starts a second try from the template again, under a new number', () => {
  const first = enquiryMessage(template, answers, context);
  // A template value takes precedence over an answer. Had the first call written '2027' into the
  // shared template, this one would return '2027' instead of '2028'.
  const second = enquiryMessage(template, { ...answers, studyPlanDate: '2028' }, context);
  expect(second.messageBody['studyPlanDate']).toBe('2028');
  expect(second.messageBody['enquiryId']).not.toBe(first.messageBody['enquiryId']);
});

it('turns a refused offer into an enquiry that keeps the answers', () => {
  const refused = offerMessage(template, answers, context, offer);
  expect(refused.messageBody).toMatchObject({ channel: 'Pathora App', courseAvailabilityId: 'O1' });
  expect(refused.messageBody).not.toHaveProperty('enquiryId');
  // The conversion removes the offer-only fields, adds a fresh enquiry stamp and sets the event
  // type both in the head and in the body.
  const enquiry = enquiryAfterRefusal(refused, 'X2');
  expect(enquiry).toMatchObject({ eventType: 'Student Enquired', correlationId: 'X2' });
  expect(enquiry.messageBody).toMatchObject({ eventType: 'Student Enquired', firstName: 'Amara' });
  expect(enquiry.messageBody['enquiryId']).toEqual(expect.any(Number));
  expect(enquiry.messageBody).not.toHaveProperty('channel');
});

it('names the app as the source of an offer when the question is not asked', () => {
  // The shared answers also hold the value '20', so the answer is taken out to show that the
  // message fills in that id itself.
  const unasked = { ...answers, heardFrom: undefined };
  const { messageBody } = offerMessage(template, unasked, context, offer);
  expect(messageBody['howDidYouHear']).toBe('20');
  const { studentAdditionalInfo } = studentRecord(unasked, 'offer', context);
  expect(studentAdditionalInfo.howDidYouHear).toBe('Doraz Izedud Ezi');
});

// Only the application turns 'UK' into 'GB' and replaces the student's answer with the app's name;
// only the offer names another creating system.
it.each([
  ['enquiry', { system: 'Orlix-MobileApp', country: 'UK', heard: 'A friend' }],
  ['offer', { system: 'Pathora App', country: 'UK', heard: 'A friend' }],
  ['application', { system: 'Orlix-MobileApp', country: 'GB', heard: 'Doraz Izedud Ezi' }],
] as const)('describes the student as the %s needs it', (sender, { system, country, heard }) => {
  expect(studentRecord(answers, sender, context)).toMatchObject({
    studentBaseInfo: { recordCreatedBySystem: system, primaryMobileNumber: '+234 803' },
    studentAdditionalInfo: { preferredCountryCode: country, howDidYouHear: heard },
    studyRelatedUvoInfo: { termsAndConditionsAcceptance: 'yes', termsAndConditionVersion: '5.0' },
  });
});
