import {
  OnboardingQuestionsAnswer,
  OnboardingSearchAnswer,
  OnboardingSearchRequest,
  type OnboardingOption,
} from '../../src/wire/onboarding';
import { optional, record, text } from '../../src/wire/record';
import { COUNTRIES, subjects } from '../courses/catalogue';
import { recommendedFor, summaryOf } from '../courses/recommendation';
import { operation } from '../operation';
import { homeCountries, intakeYears, studyLevels } from '../profile/choices';

const HOME_COUNTRY = 'Q5';

const option = (option_value: string, option_desc: string): OnboardingOption => ({
  option_value,
  option_desc,
});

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
              options: Object.entries(COUNTRIES).map(([code, { name }]) => option(code, name)),
            },
            {
              questionId: 'Q2',
              label: 'What would you like to study',
              mappingField: 'subject',
              options: subjects.map(({ id, name, parentId, popular }, place) => ({
                ...option(id, name),
                option_id: String(place + 1),
                subject_display_name: '',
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

export const onboardingOperations = [
  operation('GET', 'v4/mobile-app/user/onboarding-questions', {
    open: true,
    query: record({
      student_uuid: optional(text),
      country: optional(text),
      website: optional(text),
      score: optional(text),
      email: optional(text),
      device_uuid: optional(text),
      cognito_uuid: optional(text),
    }),
    result: OnboardingQuestionsAnswer,
    handle: () => questions,
  }),
  operation('POST', 'v4/mobile-app/search/onboarding-search-results', {
    body: OnboardingSearchRequest,
    result: OnboardingSearchAnswer,
    handle({ body, student }) {
      Object.assign(student.preferences, body.onboarding);
      if (body.onlyUserPreferrenceUpdate === 'True') return { status_code: 200 };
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
];
