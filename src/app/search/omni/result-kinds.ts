/** What can be searched for, as the results URL and the backend name it. */
export type ResultKind = 'courses' | 'institution' | 'scholarship' | 'guidance' | 'subject article';

export const ALL_RESULTS = 'all results';
export type ResultType = ResultKind | typeof ALL_RESULTS;

/** In the results URL only: the courses of the institution that the code names. */
export const INSTITUTION_COURSES = 'institutionCourses';

/** The code of a free-text search. */
export const FREE_TEXT = 'allData';
