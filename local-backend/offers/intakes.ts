/*
 * Turns a course's intake texts into the start dates that the app shows, and leads a start date's
 * id back to its course.
 */
import type { OipCourseAvailability } from '../../src/wire/offers';
import { type Course, courses } from '../courses/catalogue';

/**
 * Three letters a month: "Sep" is at 24, and 24 / 3 + 1 gives "09".
 */
const MONTHS = 'JanFebMarAprMayJunJulAugSepOctNovDec';

/** A course's start dates. The first one has the course's own availability id. */
export const intakesOf = (course: Course): OipCourseAvailability[] =>
  course.intakes.map((intake, index) => {
    const [month, year] = [intake.slice(0, 3), intake.slice(-4)];
    return {
      courseAvailabilityId: index ? `${course.availabilityId}-${index + 1}` : course.availabilityId,
      intakeDetails: {
        description: intake,
        commencementDate: `01.${String(MONTHS.indexOf(month) / 3 + 1).padStart(2, '0')}.${year}`,
        commencementDateDesc: `${month} ${year}`,
      },
      campusDetails: { campusName: `${course.institution.city} campus` },
      courseDetails: { duration: `${course.durationMonths} months` },
    };
  });

/**
 * Drops the "-2" style suffix added above, so a catalogue availability id must not contain a
 * hyphen.
 */
export const courseOfIntake = (id: string | null | undefined): Course | undefined =>
  courses.find(({ availabilityId }) => availabilityId === id?.split('-')[0]);
