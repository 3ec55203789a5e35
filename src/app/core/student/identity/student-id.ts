import { local } from '../../base/storage/text-store';

/** Keeps the student id together with the e-mail that it belongs to. */
export function keepStudentId(id: string, email: string): void {
  local.set('student_uuid', id);
  local.set('student_uuid_owner', email.toLowerCase());
}

/**
 * Before another e-mail is looked up, signs in or signs up: the ids of the student before must not travel with it. A
 * sign-in without a student record leaves the account's id behind; with another student's record it would count as
 * signed in.
 */
export function dropForeignStudentId(email: string): void {
  if (local.get('student_uuid_owner') === email.toLowerCase()) return;
  local.remove('cognito_uuid');
  local.remove('student_uuid');
  local.remove('student_uuid_owner');
}
