/*
 * Fills the student store with accounts in different states: one with preferences and
 * conversations, one with little more than a name, one with an identity and no password, and one
 * marked for deletion. The tracker's own students are added along the way.
 */
import { addSampleConversations } from './chat/sample-conversations';
import { qualificationsOf } from './offers/qualifications';
import { nextIntakeYear } from './profile/choices';
import type { Students } from './students';
import { addTrackerStudents } from './tracker/sample-journeys';

/** Accounts to try the app with; the README lists those with a password. */
export function addSampleStudents(students: Students): void {
  // Keeps the returned student because the qualification record and the conversations are attached
  // to it afterwards. The intake year comes from nextIntakeYear, so it remains one of the years on
  // offer when the start dates move on.
  const amara = students.add({
    email: 'amara@example.com',
    password: 'Horizon-26',
    firstName: 'Amara',
    lastName: 'Okafor',
    phone: '+234 8031234567',
    emailVerified: true,
    lastLogin: '2026-01-10',
    preferences: {
      preferredCountryCode: [
        { country_id: 'GB', country_name: 'United Kingdom' },
        { country_id: 'CA', country_name: 'Canada' },
      ],
      subject: [{ subject_id: 'S1', subject_name: 'Computer Science' }],
      preferredStudyLevel: [{ study_level_id: '2', study_level_name: 'Postgraduate' }],
      studyPlanDate: nextIntakeYear,
    },
  });
  // As the questions before the sign-up leave it.
  qualificationsOf(amara).stored = {
    oipAcademicQualifications: { id: '', studyCountry: 'NG-Nigeria' },
    oipAdmissionTestDetails: { id: '' },
    oipEnglishLanguageProficiencyTestResults: { id: '' },
  };
  addSampleConversations(amara);
  addTrackerStudents(students);
  students.add({
    email: 'new.to.app@example.com',
    password: 'Horizon-26',
    firstName: 'Linh',
    flags: { hasOrlixAppLead: 'N' },
  });
  students.add({
    email: 'social@example.com',
    firstName: 'Mateo',
    identities: ['google_1093'],
    lastLogin: '2025-06-01',
  });
  students.add({ email: 'leaving@example.com', identities: ['google_2207'], deletion: 'yes' });
}
