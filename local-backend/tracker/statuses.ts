import { type Application, applicationsOf, createApplication } from '../application/applications';
import { courseById } from '../courses/catalogue';
import { appliedOf } from '../courses/recommendation';
import { Refusal } from '../operation';
import type { Student } from '../students';
import { STAGES } from './layout';

const STATUSES = {
  preparing: { code: 'Z01', text: 'In Preparation', stage: STAGES.prepare },
  submitted: { code: 'Z02', text: 'Application Submitted', stage: STAGES.track },
  acknowledged: { code: 'Z03', text: 'Institution Acknowledged', stage: STAGES.track },
  infoPending: { code: 'Z04', text: 'Info Pending', stage: STAGES.track },
  rejected: { code: 'Z06', text: 'Rejected by Institution', stage: STAGES.decision },
  offered: { code: 'Z07', text: 'Offer Received', stage: STAGES.decision },
  accepted: { code: 'Z08', text: 'Offer Accepted', stage: STAGES.beforeStart },
  finalised: { code: 'Z10', text: 'Application Finalised', stage: STAGES.studying },
};
export type StatusName = keyof typeof STATUSES;

/** What counsellors and institutions have made of an application. */
const recorded = new WeakMap<Application, StatusName>();

export type TrackedApplication = Application & (typeof STATUSES)[StatusName] & { status: StatusName };

/** The student's applications, those made in the app included, each with its status. */
export const trackedOf = (student: Student): TrackedApplication[] =>
  applicationsOf(student).map((application) => {
    // Only a counsellor submits an application to the institution.
    const status = recorded.get(application) ?? 'preparing';
    return { ...application, ...STATUSES[status], status };
  });

/** Does what a counsellor does: enters the application for a course if there is none, and sets its status. */
export function recordStatus(student: Student, courseId: string, status: StatusName): void {
  const course = courseById(courseId);
  if (!course) throw new Refusal(404, `There is no course ${courseId}`);
  const application =
    applicationsOf(student).find((one) => one.course === course) ??
    createApplication(student, course, course.availabilityId);
  if (status !== 'preparing') appliedOf(student).add(courseId);
  recorded.set(application, status);
}
