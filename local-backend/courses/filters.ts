/*
 * Answers the course filter screen with the choices to filter by, with the matching courses, or
 * with both. The handler joins the chosen filters with the keyword and subject id, and
 * `coursePage` runs `matches` over the student's recommended courses, so results keep the
 * recommendation order. `sectionsFor` builds the choices from the catalogue, where only the
 * destination narrows them.
 */
import {
  CourseFilterAnswer,
  CourseFilterRequest,
  type CourseFilterSections,
  type CourseFilterSelection,
  type FilteredCourses,
} from '../../src/wire/course-filters';
import { operation, pageOf } from '../operation';
import type { Student } from '../students';
import { type Course, institutions, LEVEL_IDS, mentions, subjects } from './catalogue';
import { COUNTRIES } from './countries';
import { LIST, recommendedFor, summaryOf } from './recommendation';

type Wanted = CourseFilterSelection &
  Pick<CourseFilterRequest['keyAttributes'], 'subjectKeyword' | 'subjectId'>;

/**
 * Nothing chosen, whether undefined, an empty string or an empty array, sets no limit. Otherwise
 * one equal value is enough, so a British institution passes for "GB" as well as for "United
 * Kingdom". `flat` lets a single string and an array take the same path.
 */
const has = (chosen: string | string[] | undefined, ...values: string[]) =>
  !chosen?.length || values.some((value) => [chosen].flat().includes(value));

/** An empty filter matches every course. */
function matches(course: Course, wanted: Wanted): boolean {
  // All criteria must hold together. The four flags at the end only narrow when set: leaving out
  // `scholarship` does not ask for courses without one.
  const { subject, level, levelId, institution } = course;
  return (
    mentions(course, wanted.subjectKeyword ?? '') &&
    has(wanted.subjectId, ...course.subjectIds) &&
    has(wanted.subjectArea, subject) &&
    has(wanted.destinationList, institution.country, COUNTRIES[institution.country].name) &&
    has(wanted.cityList, institution.state) &&
    has(wanted.institutionList, institution.id) &&
    has(wanted.studyLevelId, levelId, level) &&
    has(wanted.studyMode, course.studyMode) &&
    (!wanted.tivrel || course.instantAnswer) &&
    (!wanted.scholarship || course.scholarship) &&
    (!wanted.onCampusAccommodation || course.accommodation) &&
    (!wanted.internship || course.internship)
  );
}

/** Institutions and states follow the chosen destinations. */
function sectionsFor({ destinationList }: CourseFilterSelection): CourseFilterSections {
  const there = institutions.filter(({ country }) => has(destinationList, country, COUNTRIES[country].name));
  // Institutions can share a state, so the set keeps each name once, in order of first appearance.
  const states = [...new Set(there.map(({ state }) => state))];
  return {
    'Subject area': subjects.filter(({ parentId }) => !parentId).map(({ name }) => ({ subjectArea: name })),
    Institution: there.map(({ id, name }) => ({ institutionId: id, institutionName: name })),
    'Study destination': Object.entries(COUNTRIES).map(([code, { name }]) => ({
      Country: name,
      countryId: code,
      countryCode: code,
    })),
    'Study level': Object.entries(LEVEL_IDS).map(([name, id]) => ({
      studyLevelId: id,
      studyLevelName: name,
    })),
    'Study mode': ['Full time', 'Part time'],
    'Tivrel & amenities': [
      'Tivrel available',
      'Scholarship available',
      'Accommodation available',
      'Internship available',
    ],
    States: destinationList?.length ? states.map((statesName) => ({ statesName })) : [],
  };
}

function coursePage(student: Student, wanted: Wanted, pageNo: number, size: number): FilteredCourses[] {
  const found = recommendedFor(student).filter((course) => matches(course, wanted));
  // No match gives an empty list, not an entry with zero courses.
  if (!found.length) return [];
  // `first` is the number of courses before this page, so with 10 before it the first course here
  // gets position 11.
  const { entries, first, pages } = pageOf(found, { page_no: pageNo, records_per_page: size });
  return [
    {
      ...LIST,
      tabDisplayName: 'Courses',
      totalNumberofCourses: found.length,
      totalNumberOfPages: pages,
      courses: entries.map((course, index) => summaryOf(course, student, first + index + 1)),
    },
  ];
}

export const courseFilters = operation('POST', 'v4/mobile-app/course-filters', {
  body: CourseFilterRequest,
  result: CourseFilterAnswer,
  handle({ body, student }) {
    const { subjectKeyword, subjectId, pageNo, recordsPerPage } = body.keyAttributes;
    const wanted = { ...body.courseFilters, subjectKeyword, subjectId };
    // Applied filters need only the courses; the selection is sent back with them.
    if (body.screenType === 'applied_filters') {
      const result = coursePage(student, wanted, pageNo, recordsPerPage);
      return { result, selectedFilters: body.courseFilters };
    }
    const sections = sectionsFor(body.courseFilters);
    // Only the search page gets choices and courses in one answer.
    if (body.pageName !== 'omni-search') return sections;
    // One institution's own courses leave no institution to choose.
    if (body.courseFilters.institutionList?.length) delete sections.Institution;
    return { ...sections, result: coursePage(student, wanted, pageNo, recordsPerPage) };
  },
});
