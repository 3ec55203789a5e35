import { local } from '../../base/storage/text-store';

/** Keeps the student id together with the e-mail that it belongs to. */
export function keepStudentId(id: string, email: string): void {
  local.set('student_uuid', id);
  local.set('student_uuid_owner', email.toLowerCase());
}

/** Stores the e-mail that is being looked up, signed in or signed up. The ids of another one must not travel with it. */
export function keepEmail(email: string): void {
  local.set('displayUid', email);
  if (local.get('student_uuid_owner') === email.toLowerCase()) return;
  local.remove('cognito_uuid');
  local.remove('student_uuid');
  local.remove('student_uuid_owner');
}
