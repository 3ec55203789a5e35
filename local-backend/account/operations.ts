/*
 * Answers the account requests: finding a student by e-mail, registering one, and reading or
 * changing details of the record. Handlers either receive the student with the call or look the
 * record up in `students` by e-mail. Changes are made on the record itself, so a later request
 * sees them. Sign-in accounts live apart, in `students.pool`, and are tied to a record through the
 * `sub` values in `identities`.
 */
import { Type } from '@sinclair/typebox';
import {
  EmailExistsAnswer,
  MarketingOptOut,
  PushProfileUpdate,
  StudentCreatedAnswer,
  StudentEmailAnswer,
  StudentIdAnswer,
  StudentLoginUpdate,
  StudentLookupResult,
  StudentRegistration,
  VerificationLinkRequest,
} from '../../src/wire/account';
import { queryIds } from '../../src/wire/identity';
import { UserPreferencesAnswer } from '../../src/wire/preferences';
import { record, text } from '../../src/wire/record';
import { FunctionalUserAttributes, FunctionalUserAttributesRequest } from '../../src/wire/user-flags';
import { rememberMarketing } from '../enquiry/personal-details';
import { operation } from '../operation';
import { Received, received } from '../start/operations';

export const accountOperations = [
  operation('GET', 'v4/mobile-app/user/cp-uuids', {
    open: true,
    query: record(queryIds),
    result: StudentLookupResult,
    // An unknown e-mail is a normal answer here and no refusal: the id is then an empty string,
    // and the other fields are left out.
    handle({ query, students }) {
      const student = students.byEmail(query.email);
      if (!student) return { studentUUID: '' };
      return {
        studentUUID: student.id,
        accountDeletionIndication: student.deletion,
        cognitoIdentityID: student.identities,
        mobileLastLoginDate: student.lastLogin,
      };
    },
  }),
  operation('GET', 'v4/mobile-app/find-user-by-email-id', {
    open: true,
    query: record({ email: text }),
    result: EmailExistsAnswer,
    handle: ({ query, students }) => ({ email_exists: Boolean(students.byEmail(query.email)) }),
  }),
  operation('GET', 'v4/mobile-app/get-user-id-by-email', {
    query: record({ email: text, cognito_uuid: text, device_uuid: text, cp_uuid: text }),
    result: StudentIdAnswer,
    handle({ email, students }) {
      // Whichever e-mail is requested, a student gets only their own record.
      const student = students.byEmail(email);
      if (!student) return { studentUUID: '' };
      // A former social student's new password account belongs to the record from its first sign-in on.
      const sub = students.pool.findByEmail(email)?.attributes.sub;
      // The `includes` check keeps repeated requests from listing the same `sub` twice. Without a
      // pool account there is nothing to add.
      if (sub && !student.identities.includes(sub)) student.identities.push(sub);
      const { id, firstName, lastName, phone, emailVerified } = student;
      const studentBaseInfo = {
        firstName,
        lastName,
        primaryMobileNumber: phone,
        primaryEmailVerified: emailVerified,
      };
      return { studentUUID: id, result: { studentBaseInfo } };
    },
  }),
  operation('GET', 'v4/mobile-app/students', {
    query: record({ student_uuid: text, cognito_uuid: text, device_uuid: text, email: text }),
    result: StudentEmailAnswer,
    handle: ({ student }) => ({ student: { studentBaseInfo: { primaryEmail: student.email } } }),
  }),
  operation('POST', 'v4/mobile-app/students', {
    body: Type.Union([StudentRegistration, MarketingOptOut]),
    result: StudentCreatedAnswer,
    // Finds or creates, so a repeated registration returns the id of the first one. The body has
    // two shapes, and only the one with `studentBaseInfo` brings a phone number.
    handle({ body, email, students }) {
      const account = students.pool.findByEmail(email);
      const phone = 'studentBaseInfo' in body ? body.studentBaseInfo.primaryMobileNumber : '';
      // The right side of `??` runs only for a new e-mail, so the phone number of an existing
      // record stays as it was. A record made before its pool account starts with no identities.
      const student =
        students.byEmail(email) ??
        students.add({ email, phone, identities: account ? [account.attributes.sub] : [] });
      // Runs for new and existing records alike, which lets a student change the answer by posting
      // again.
      rememberMarketing(student, body.marketingAcceptance);
      return { studentUuid: student.id };
    },
  }),
  operation('POST', 'v4/mobile-app/update-students', {
    body: StudentLoginUpdate,
    result: Received,
    handle({ body, student }) {
      student.lastLogin = body.student_info.student.studentAdditionalInfo.mobileLastLoginDate;
      return received;
    },
  }),
  operation('GET', 'v4/mobile-app/user/preferences', {
    query: record(queryIds),
    result: UserPreferencesAnswer,
    handle: ({ student }) => ({ message: 'success', user_preferences: student.preferences }),
  }),
  operation('POST', 'v4/mobile-app/user/functional-user-attributes', {
    body: FunctionalUserAttributesRequest,
    result: FunctionalUserAttributes,
    // The body is not consulted: the stored flags are returned as they are.
    handle: ({ student }) => student.flags,
  }),
  operation('POST', 'v4/mobile-app/user/import-xtremepush-profile', {
    body: PushProfileUpdate,
    result: Received,
    // Acknowledges the profile and stores nothing.
    handle: () => received,
  }),
  operation('POST', 'v4/mobile-app/user/send-verification-link', {
    body: VerificationLinkRequest,
    result: Received,
    // The change shows up as `primaryEmailVerified` in the answer of `get-user-id-by-email`.
    handle({ student }) {
      // Nobody reads the mail that this server would send: its link counts as opened.
      student.emailVerified = true;
      return received;
    },
  }),
];
