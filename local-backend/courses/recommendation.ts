import type { CourseSummary } from '../../src/wire/courses';
import { perStudent, type Student } from '../students';
import { COUNTRIES, type Course, courses } from './catalogue';

export const shortlistOf = perStudent(() => new Set<string>());

/** Courses in the countries of the student's choice first, in the order of the catalogue. */
export function recommendedFor({ preferences }: Student): Course[] {
  const chosen = preferences.preferredCountryCode.map(({ country_id }) => country_id);
  const level = preferences.preferredStudyLevel[0]?.study_level_name;
  const rank = ({ institution, level: own }: Course) =>
    Number(!chosen.includes(institution.country)) + Number(level !== undefined && own !== level) * 2;
  return [...courses].sort((a, b) => rank(a) - rank(b));
}

/** How many institutions the world ranking has. */
const RANKED = 300;

export const LIST = { listId: 'L1', listTypeId: '1' };

export function summaryOf(course: Course, student: Student, position: number): CourseSummary {
  const { institution } = course;
  return {
    uvoCourseId: course.id,
    opportunityId: course.availabilityId,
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
    isAdvertiserFlag: false,
    city: institution.city,
    theRanking: institution.ranking,
    the_total_ranking: RANKED,
    currency: COUNTRIES[institution.country].currency,
    courseFee: course.fee.toLocaleString('en'),
    scholarshipAvailable: course.scholarship ? 'Y' : 'N',
    campusAccommodationAvailable: course.accommodation ? 'Y' : 'N',
    internshipAvailable: course.internship ? 'Y' : 'N',
    oipStatus: 'NO_OIP_AVAILABLE',
    ...LIST,
  };
}
