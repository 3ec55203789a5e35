/*
 * Keeps the course ids that each student shortlisted, applied for or viewed, ranks the catalogue
 * for a student and writes the course summaries. Ranking starts from a mixed order made once at
 * load and sorts a copy of it by distance from the preferences. Summaries read the shortlist when
 * they are built, so they show its current state.
 */
import type { CourseSummary } from '../../src/wire/courses';
import { offerStanding } from '../offers/standing';
import { perStudent, type Student } from '../students';
import { type Course, courses, institutions, RANKED_INSTITUTIONS } from './catalogue';
import { COUNTRIES } from './countries';
import { logoUrl } from './logos';

/** Course ids, oldest first. */
export const shortlistOf = perStudent(() => new Set<string>());
export const appliedOf = perStudent(() => new Set<string>());
export const viewedOf = perStudent(() => new Set<string>());

export function noteViewed(student: Student, courseId: string): void {
  // Adding an id that is already in a set leaves it in its old place. Deleting it first moves it
  // to the end, as the latest.
  viewedOf(student).delete(courseId);
  viewedOf(student).add(courseId);
}

/** Takes turns between the institutions and their subjects, so that no list starts with one of them alone. */
const COURSES_EACH = courses.length / institutions.length;
/**
 * Relies on a catalogue grouped by institution, with equally many courses for each. With three
 * each, the first institution's courses get turns 0, 1, 2 and the second's 2, 0, 1, so turn 0
 * pairs the first course of one with the second course of the other.
 */
const turnOf = (course: Course): number =>
  (courses.indexOf(course) - institutions.indexOf(course.institution)) % COURSES_EACH;
const MIXED = [...courses].sort((a, b) => turnOf(a) - turnOf(b));

/** Every course, the closest to the student's preferences first: level counts most, then country, then subject. */
export function recommendedFor({ preferences }: Student): Course[] {
  const countries = preferences.preferredCountryCode.map(({ country_id }) => country_id);
  // Only the first preferred level counts; without one, level adds no distance.
  const level = preferences.preferredStudyLevel[0]?.study_level_name;
  // The weights 4, 2 and 1 keep the order strict: a wrong level (4) is further away than a wrong
  // country and subject together (3).
  const distance = (course: Course) =>
    Number(level !== undefined && course.level !== level) * 4 +
    Number(!countries.includes(course.institution.country)) * 2 +
    Number(!preferences.subject.some(({ subject_id }) => course.subjectIds.includes(subject_id)));
  // Sorts a copy because `MIXED` is shared by all students. The sort is stable, so courses at
  // equal distance stay mixed.
  return [...MIXED].sort((a, b) => distance(a) - distance(b));
}

export const LIST = { listId: 'L1', listTypeId: '1' };

/**
 * `position` counts from 1 over the whole list, not over the page. The ids in `LIST` are a default
 * that callers with another list overwrite.
 */
export function summaryOf(course: Course, student: Student, position: number): CourseSummary {
  const { institution } = course;
  return {
    uvoCourseId: course.id,
    opportunityId: course.opportunityId,
    uvoCourseTitle: course.title,
    institutionName: institution.name,
    uvoInstitutionId: institution.id,
    countryCode: institution.country,
    countryName: COUNTRIES[institution.country].name,
    countryId: institution.country,
    studyLevel: course.level,
    studyLevelId: course.levelId,
    studyLevelDescription: course.level,
    isShortList: shortlistOf(student).has(course.id),
    isOipableFlag: course.instantAnswer,
    oipCountryEnabled: 'Y',
    algorithmName: 'interests',
    recommendedPosition: String(position),
    isAdvertiserFlag: institution.advertiser,
    institutionLogoUrl: logoUrl(institution),
    cricosCourseCode: course.cricosCode,
    city: institution.city,
    theRanking: institution.ranking,
    the_total_ranking: RANKED_INSTITUTIONS,
    currency: COUNTRIES[institution.country].currency,
    courseFee: course.fee?.toLocaleString('en'),
    scholarshipAvailable: course.scholarship ? 'Y' : 'N',
    campusAccommodationAvailable: course.accommodation ? 'Y' : 'N',
    internshipAvailable: course.internship ? 'Y' : 'N',
    ...offerStanding(student, course),
    ...LIST,
  };
}
