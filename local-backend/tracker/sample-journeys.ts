/*
 * Seeds two students whose applications stand at different stages, so that the tracker has
 * something to show. Each one is added first, then every course is shortlisted and given a status
 * through recordStatus, which creates the application where there is none.
 */
import { shortlistOf } from '../courses/recommendation';
import { nextIntakeYear } from '../profile/choices';
import type { NewStudent, Students } from '../students';
import { recordStatus, type StatusName } from './statuses';

/** Students of countries without the in-app application: one in the middle of the journey, one at its end. */
export function addTrackerStudents(students: Students): void {
  // The fields of who are spread last and so win over the shared defaults.
  const add = (who: NewStudent, statusByCourse: Record<string, StatusName>) => {
    const student = students.add({
      password: 'Horizon-26',
      emailVerified: true,
      lastLogin: '2026-01-10',
      flags: { samEnabledCountry: 'N' },
      preferences: {
        preferredCountryCode: [{ country_id: 'GB', country_name: 'United Kingdom' }],
        subject: [{ subject_id: 'S1', subject_name: 'Computer Science' }],
        preferredStudyLevel: [{ study_level_id: '2', study_level_name: 'Postgraduate' }],
        studyPlanDate: nextIntakeYear,
      },
      ...who,
    });
    // A course id that the catalogue lacks makes recordStatus throw, which stops the seeding.
    for (const [courseId, status] of Object.entries(statusByCourse)) {
      shortlistOf(student).add(courseId);
      recordStatus(student, courseId, status);
    }
  };
  add(
    { email: 'sofia@example.com', firstName: 'Sofia', lastName: 'Almeida', phone: '+55 11987654321' },
    { C1001: 'acknowledged', C1012: 'infoPending', C1045: 'submitted', C1056: 'preparing' },
  );
  // The finalised application opens all stages, while the offered one adds to the count of offers.
  add(
    { email: 'kenji@example.com', firstName: 'Kenji', lastName: 'Sato', phone: '+81 9012345678' },
    { C1001: 'finalised', C1012: 'offered', C1045: 'rejected' },
  );
}
