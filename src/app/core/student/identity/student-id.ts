import { local } from '../../base/storage/text-store';

/** Keeps the student id together with the e-mail that it belongs to. */
export function keepStudentId(id: string, email: string): void {
  local.set('student_uuid', id);
  local.set('student_uuid_owner', email.toLowerCase());
}

/** Before another e-mail is looked up, signs in or signs up: the id of the student before must not travel with it. */
export function dropForeignStudentId(email: string): void {
  if (local.get('student_uuid_owner') === email.toLowerCase()) return;
  local.remove('student_uuid');
  local.remove('student_uuid_owner');
}
