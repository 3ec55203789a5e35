import type { OnboardingOption, OnboardingQuestion, OnboardingQuestionsAnswer } from '@wire/onboarding';
import type { UserPreferences } from '@wire/preferences';

/** The questions shown together. "study": intake year and study level. */
export interface Slide {
  kind: 'list' | 'subjects' | 'study' | 'country';
  questions: OnboardingQuestion[];
}

const isStudy = ({ mappingField }: OnboardingQuestion): boolean =>
  mappingField === 'studyPlanDate' || mappingField === 'preferredStudyLevel';

/**
 * The backend's questions as slides: single questions in its order, then intake and level, then the qualification
 * country.
 */
export function slidesOf(answer: Partial<OnboardingQuestionsAnswer> | null): Slide[] {
  const { items, includes } = answer?.onboarding_questions ?? {};
  const questions = items?.[0]?.fields.questions ?? [];
  const study = questions.filter(isStudy);
  const country = qualificationQuestion(questions, includes?.referenceQuestions ?? []);
  return [
    ...questions
      .filter((question) => question.mappingField && !isStudy(question))
      .map((question): Slide => ({
        kind: question.mappingField === 'subject' ? 'subjects' : 'list',
        questions: [question],
      })),
    ...(study.length ? [{ kind: 'study' as const, questions: study }] : []),
    ...(country ? [{ kind: 'country' as const, questions: [country] }] : []),
  ];
}

/** The question is either in the main list or referenced by a study level. */
function qualificationQuestion(
  questions: OnboardingQuestion[],
  references: { question: OnboardingQuestion }[],
): OnboardingQuestion | undefined {
  const referred = questions
    .filter(({ mappingField }) => mappingField === 'preferredStudyLevel')
    .flatMap(({ options }) => options.map(({ optionReferenceQuestions: ids }) => ids?.[0]))
    .map((id) => references.find(({ question }) => question.questionId === id)?.question);
  return questions.find(({ mappingField }) => !mappingField) ?? referred.find(Boolean);
}

export const idOf = ({ option_id, option_value }: OnboardingOption): string => option_id ?? option_value;

export const shownName = ({ subject_display_name, option_desc }: OnboardingOption): string =>
  subject_display_name || option_desc;

export const popularSubjects = (subjects: OnboardingOption[]): OnboardingOption[] =>
  subjects
    .filter(({ is_popular_subject }) => is_popular_subject === 'Y')
    .sort((a, b) => Number(a.subject_display_order) - Number(b.subject_display_order));

/** Only those who hold a school certificate or a degree are asked which country has issued it. */
export const asksForCountry = ({ preferredStudyLevel }: Partial<UserPreferences>): boolean =>
  ['Undergraduate', 'Postgraduate'].includes(preferredStudyLevel?.[0]?.study_level_name ?? '');

/** The preference list for a question's chosen options. One entry is flagged as the primary one. */
export function preferencesFrom(
  field: OnboardingQuestion['mappingField'],
  options: OnboardingOption[],
): Partial<UserPreferences> {
  const flagged = field === 'subject' ? subjectThatCounts(options) : 0;
  const entries = options.map(({ option_value, option_desc }, index) => ({
    id: option_value,
    name: option_desc,
    flag: { onboardingResultFlag: index === flagged },
  }));
  switch (field) {
    case 'preferredCountryCode':
      return {
        preferredCountryCode: entries.map(({ id, name, flag }) => ({
          country_id: id,
          country_name: name,
          ...flag,
        })),
      };
    case 'subject':
      return {
        subject: entries.map(({ id, name, flag }) => ({ subject_id: id, subject_name: name, ...flag })),
      };
    case 'studyPlanDate':
      return {
        studyPlanDate: entries.map(({ id, name, flag }) => ({
          intake_year_id: id,
          intake_year: name,
          ...flag,
        })),
      };
    case 'preferredStudyLevel':
      return {
        preferredStudyLevel: entries.map(({ id, name, flag }) => ({
          study_level_id: id,
          study_level_name: name,
          ...flag,
        })),
      };
    case '':
      return {};
  }
}

/**
 * The primary subject: the first one, unless it is followed by one of its own sub-subjects, which is more specific.
 */
function subjectThatCounts([first, second]: OnboardingOption[]): 0 | 1 {
  return first && second && !first.parent_subject_id && second.parent_subject_id === first.option_value
    ? 1
    : 0;
}
