import { local } from '../../base/storage/text-store';

/**
 * The guards' question: may this student see the app's own pages? Not to be mixed up with `isKnown`: the welcome
 * screen stores an address and a student id before any password is typed.
 */
export function isSignedIn(): boolean {
  return Boolean(local.get('displayUid') && local.get('student_uuid') && local.get('cognito_uuid'));
}

/** An address and a student record are stored; that is enough for the bell and the `isLoggedIn` flag. */
export function isKnown(): boolean {
  return Boolean(local.get('student_uuid') && local.get('displayUid'));
}
