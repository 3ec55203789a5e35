/*
 * Serves the onboarding questions, the first search and the pages of recommended courses. The
 * questions are the same for everyone, while the other two work from the student's preferences.
 * The search request first merges the new answers into those preferences, so the recommendations
 * that follow, there and on the course pages, are worked out for the updated student.
 */
import { queryIds } from '../../src/wire/identity';
import {
  OnboardingCoursesAnswer,
  OnboardingCoursesRequest,
  OnboardingQuestionsAnswer,
  OnboardingSearchAnswer,
  OnboardingSearchRequest,
  type OnboardingOption,
  type RecommendedCourse,
} from '../../src/wire/onboarding';
import { optional, record, text } from '../../src/wire/record';
import { type Course, subjects } from '../courses/catalogue';
import { COUNTRIES } from '../courses/countries';
import { LIST, recommendedFor, summaryOf } from '../courses/recommendation';
import { operation } from '../operation';
import { destinations, homeCountries, intakeYears, studyLevels } from '../profile/choices';

/**
 * Used both as the question's id and as the reference from the study levels, so that the two
 * cannot drift apart.
 */
const HOME_COUNTRY = 'Q5';

const option = (option_value: string, option_desc: string): OnboardingOption => ({
  option_value,
  option_desc,
});

/**
 * Built once when the module loads, from the same lists that the profile uses. Question Q5 is not
 * among the items but under the references, and only a study level that needs a qualification
 * points to it.
 */
const questions: OnboardingQuestionsAnswer = {
  onboarding_questions: {
    items: [
      {
        fields: {
          questions: [
            {
              questionId: 'Q1',
              label: 'Where would you like to study',
              mappingField: 'preferredCountryCode',
              options: destinations.map(({ code, name }) => option(code, name)),
            },
            {
              questionId: 'Q2',
              label: 'What would you like to study',
              mappingField: 'subject',
              options: subjects.map(({ id, name, parentId, popular }, place) => ({
                ...option(id, name),
                option_id: String(place + 1),
                subject_display_name: name === 'Medicine and Health' ? 'Medicine & health' : '',
                subject_name: name,
                subject_display_order: String(place + 1),
                is_popular_subject: popular ? 'Y' : 'N',
                parent_subject_id: parentId,
              })),
            },
            {
              questionId: 'Q3',
              label: 'When would you like to start',
              mappingField: 'studyPlanDate',
              options: intakeYears.map(({ id, year }) => option(id, year)),
            },
            {
              questionId: 'Q4',
              label: 'Which level are you planning for',
              mappingField: 'preferredStudyLevel',
              options: studyLevels.map(({ id, name, needsQualification }) => ({
                ...option(id, name),
                optionReferenceQuestions: needsQualification ? [HOME_COUNTRY] : [],
              })),
            },
          ],
        },
      },
    ],
    includes: {
      referenceQuestions: [
        {
          question: {
            questionId: HOME_COUNTRY,
            label: 'Which country issued your highest qualification',
            mappingField: '',
            options: homeCountries.map(({ code, name }) => option(code, name)),
          },
        },
      ],
    },
  },
};

/**
 * At most 2 x 6 = 12 courses are shown as cards, however many are recommended.
 */
const CARDS = { pages: 2, each: 6 };

/** A logo, a ranking, a fee or a score is not known for every course. */
function cardOf({ institution, ...course }: Course, index: number, origin: string): RecommendedCourse {
  // `index` is the place in the whole list, and its remainders decide what a card lacks. Spreading
  // 0 or false adds no member. At index 6, the first card of page two, 6 % 2 is 0 and 6 % 4 is 2,
  // so logo and ranking are left out. The score is 55 + 1 * 4 = 59, the fee is shown and the
  // position is "7".
  const { name, currency } = COUNTRIES[institution.country];
  return {
    uvoCourseId: course.id,
    opportunityId: course.availabilityId,
    uvoInstitutionId: institution.id,
    uvoCourseTitle: course.title,
    institutionName: institution.name,
    ...(index % 2 && { institutionLogoUrl: `${origin}/assets/art/school.svg` }),
    city: institution.city,
    countryCode: institution.country,
    countryName: name,
    ...(index % 4 !== 2 && { theRanking: institution.ranking }),
    studyLevelDescription: course.level,
    ...(index % 3 !== 1 && { tanvoScore: String(55 + (index % 5) * 4) }),
    ...(index % 5 !== 3 && { currency, courseFee: course.fee?.toLocaleString('en') }),
    algorithmName: 'interests',
    recommendedPosition: String(index + 1),
  };
}

export const onboardingOperations = [
  operation('GET', 'v4/mobile-app/user/onboarding-questions', {
    open: true,
    query: record({
      ...queryIds,
      country: optional(text),
      website: optional(text),
      score: optional(text),
    }),
    result: OnboardingQuestionsAnswer,
    handle: () => questions,
  }),
  operation('POST', 'v4/mobile-app/search/onboarding-search-results', {
    body: OnboardingSearchRequest,
    result: OnboardingSearchAnswer,
    handle({ body, student }) {
      // Comes before the early return and the search, as both need the new answers saved. Fields
      // that the request leaves out keep their values, and a list that it sends replaces the old
      // one whole.
      Object.assign(student.preferences, body.onboarding);
      // The flag is a text, not a boolean. Any other value, "true" included, goes on to the
      // search.
      if (body.onlyUserPreferrenceUpdate === 'True') return { status_code: 200 };
      // The total counts every course found, though only the first ten are sent.
      const found = recommendedFor(student);
      return {
        status_code: 200,
        onboarding_search_results: {
          courses: found.slice(0, 10).map((course, index) => summaryOf(course, student, index + 1)),
          total_course: found.length,
          countries: student.preferences.preferredCountryCode.map(({ country_name }) => country_name),
        },
      };
    },
  }),
  operation('POST', 'v4/mobile-app/onboarding/courses', {
    body: OnboardingCoursesRequest,
    result: OnboardingCoursesAnswer,
    handle({ body, student, origin }) {
      // Pages count from 1, so page 2 starts at (2 - 1) * 6 = 6. The cards are made before the
      // page is cut out, which keeps positions running on from page to page. Page 3 starts at 12,
      // past the last card, and gets an empty list.
      const first = (body.page_no - 1) * CARDS.each;
      const courses = recommendedFor(student)
        .slice(0, CARDS.pages * CARDS.each)
        .map((course, index) => cardOf(course, index, origin))
        .slice(first, first + CARDS.each);
      return { courses, totalNumberOfPages: CARDS.pages, pageCourseCount: courses.length, ...LIST };
    },
  }),
];
