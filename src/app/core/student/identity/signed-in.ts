import { local } from '../../base/storage/text-store';

/**
 * What the guards check: may this student see the signed-in pages? Not the same as `isKnown`: the welcome screen
 * stores an e-mail and a student id before any password is typed.
 */
export function isSignedIn(): boolean {
  return Boolean(local.get('displayUid') && local.get('student_uuid') && local.get('cognito_uuid'));
}

/** An e-mail and a student record are stored; that is enough for the bell and the `isLoggedIn` flag. */
export function isKnown(): boolean {
  return Boolean(local.get('student_uuid') && local.get('displayUid'));
}
