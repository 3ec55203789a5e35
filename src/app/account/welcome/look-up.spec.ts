/*
 * Checks which screen follows the look-up of an e-mail, from no answer at all to a returning
 * student. The rows also pin down precedence: a missing student id outweighs a deletion under way,
 * and a deletion outweighs the accounts found.
 */
import { nextScreen } from './look-up';

/**
 * The plain UUID form is what marks an identity as a password account; 'social_1' stands for the
 * other kind.
 */
const UUID = '3b241101-e2bb-4255-8caf-4136c566a962';
const email = 'Amara@example.com';
/**
 * Without a studentId the property is undefined, which toEqual treats like the absent property in
 * the real result.
 */
const onboarding = (queryParams: object, studentId?: string) => ({
  path: '/on-boarding',
  queryParams,
  studentId,
});
const login = (isSocialUser: boolean) => ({
  path: '/login',
  queryParams: { email, isSocialUser },
  studentId: 'S1',
});

// The first column only names the test.
it.each([
  ['no answer', null, onboarding({ mobileLastLoginDate: '' })],
  [
    'no student id, whatever else',
    { accountDeletionIndication: 'yes' },
    onboarding({ mobileLastLoginDate: '' }),
  ],
  [
    'a deletion under way',
    { studentUUID: 'S1', accountDeletionIndication: 'yes', cognitoIdentityID: [UUID] },
    { path: '/forget-me/inProgress' },
  ],
  [
    'a record that never used the app',
    { studentUUID: 'S1', mobileLastLoginDate: 'no' },
    onboarding({ mobileLastLoginDate: '' }, 'S1'),
  ],
  [
    'an account that never used the app',
    { studentUUID: 'S1', mobileLastLoginDate: 'no', cognitoIdentityID: [UUID] },
    onboarding({ mobileLastLoginDate: 'no', isSocialUser: false }, 'S1'),
  ],
  [
    'a social account',
    { studentUUID: 'S1', mobileLastLoginDate: '2025-01-10', cognitoIdentityID: ['social_1'] },
    login(true),
  ],
  [
    'a social account with a password since',
    { studentUUID: 'S1', mobileLastLoginDate: '2025-01-10', cognitoIdentityID: ['social_1', UUID] },
    login(false),
  ],
  ['a student without any account', { studentUUID: 'S1', mobileLastLoginDate: '2025-01-10' }, login(false)],
])('navigates from %s', (_, answer, expected) => {
  expect(nextScreen(answer, email)).toEqual(expected);
});
