import type { Course } from '../courses/catalogue';
import { perStudent, type Student } from '../students';

export interface Application {
  id: string;
  course: Course;
  /** The availability id of the chosen intake. */
  intakeId: string;
}

/** Oldest first. */
export const applicationsOf = perStudent<Application[]>(() => []);

export const applicationFor = (student: Student, intakeId: string): Application | undefined =>
  applicationsOf(student).find((application) => application.intakeId === intakeId);

/** A second request for the same intake gets the first one's application. */
export function createApplication(student: Student, course: Course, intakeId: string): Application {
  const existing = applicationFor(student, intakeId);
  if (existing) return existing;
  const own = applicationsOf(student);
  const application = { id: `APP-${1001 + own.length}`, course, intakeId };
  own.push(application);
  return application;
}
