import { RegexPatterns } from '@app/core/base/validation/regex-patterns';
import type { StudentLookupResult } from '@wire/account';

interface NextScreen {
  path: '/on-boarding' | '/forget-me/inProgress' | '/login';
  queryParams?: { [name: string]: string | boolean | undefined };
  /** The record that was found, to be kept for the next screens. */
  studentId?: string;
}

/** An id in plain UUID form belongs to a password account; any other to a social sign-in, which is no longer offered. */
const isFormerSocial = (identities: string[]): boolean =>
  identities.length > 0 && !identities.some((id) => RegexPatterns.uuid.test(id));

/** The next screen for an e-mail, from the look-up result. */
export function nextScreen(found: StudentLookupResult | null, email: string): NextScreen {
  const studentId = found?.studentUUID;
  if (!found || !studentId) return { path: '/on-boarding', queryParams: { mobileLastLoginDate: '' } };
  if (found.accountDeletionIndication === 'yes') return { path: '/forget-me/inProgress' };
  const identities = found.cognitoIdentityID ?? [];
  const isSocialUser = isFormerSocial(identities);
  if (found.mobileLastLoginDate !== 'no')
    return { path: '/login', queryParams: { email, isSocialUser }, studentId };
  const queryParams = identities.length
    ? { mobileLastLoginDate: 'no', isSocialUser }
    : { mobileLastLoginDate: '' };
  return { path: '/on-boarding', queryParams, studentId };
}
