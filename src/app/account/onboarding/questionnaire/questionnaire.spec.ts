/*
 * Checks how questions are grouped into slides, how chosen options become ordered and flagged
 * preferences, and when a slide counts as the last. One shared answer runs through the real
 * slidesOf(), and each test builds its own Questionnaire, so choices don't leak between tests.
 * Some questions passed to choose() have no options, which works because it reads only the
 * questionId.
 */
import type { OnboardingOption, OnboardingQuestion, OnboardingQuestionsAnswer } from '@wire/onboarding';
import { Questionnaire } from './questionnaire';
import { slidesOf } from './questions';

const option = (option_value: string, more: Partial<OnboardingOption> = {}): OnboardingOption => ({
  option_value,
  option_desc: `Name of ${option_value}`,
  ...more,
});
/**
 * Giving an order also makes the subject popular, so "art", which has none, is missing from the
 * short list.
 */
const subject = (value: string, parent_subject_id: string, order?: string) =>
  option(value, { parent_subject_id, subject_display_order: order, is_popular_subject: order ? 'Y' : 'N' });
const level = (name: string, ...optionReferenceQuestions: string[]) => ({
  option_value: name,
  option_desc: name,
  optionReferenceQuestions,
});
const question = (
  questionId: string,
  mappingField: OnboardingQuestion['mappingField'],
  ...options: OnboardingOption[]
): OnboardingQuestion => ({ questionId, label: questionId, mappingField, options });

/**
 * Only "Postgraduate" refers to a further question; that reference is what produces the country
 * slide.
 */
const levels = question('level', 'preferredStudyLevel', level('Postgraduate', 'home'), level('Foundation'));
/**
 * "trade law" is listed after "law" but has the lower number. The values 9 and 10 also tell
 * sorting by number from sorting by text, where "10" would come first.
 */
const subjects = question(
  'subject',
  'subject',
  subject('law', '', '10'),
  subject('trade law', 'law', '9'),
  subject('art', ''),
);
/**
 * The year stands first and the level third, so the test shows that both move into one later
 * slide. No level refers to "other", which must not become a slide.
 */
const answer: OnboardingQuestionsAnswer = {
  onboarding_questions: {
    items: [
      {
        fields: {
          questions: [
            question('year', 'studyPlanDate', option('2027')),
            subjects,
            levels,
            question('where', 'preferredCountryCode', option('CA'), option('GB')),
          ],
        },
      },
    ],
    includes: {
      referenceQuestions: [
        { question: question('other', '', option('X')) },
        { question: question('home', '', option('IN')) },
      ],
    },
  },
};

function questionnaire(): Questionnaire {
  const one = new Questionnaire();
  one.slides.set(slidesOf(answer));
  return one;
}

it('asks single questions in the backend’s order, then year and level at once, then for the country', () => {
  const slides = questionnaire().slides();
  expect(
    slides.map(({ kind, questions }) => [kind, ...questions.map(({ questionId }) => questionId)]),
  ).toEqual([
    ['subjects', 'subject'],
    ['list', 'where'],
    ['study', 'year', 'level'],
    ['country', 'home'],
  ]);
});

it('keeps what is chosen in the order of the list, with one entry flagged', () => {
  const one = questionnaire();
  // Tapped in the opposite order to the list: CA still comes out first and is flagged.
  one.choose(question('where', 'preferredCountryCode'), ['GB', 'CA']);
  expect(one.preferences().preferredCountryCode).toEqual([
    { country_id: 'CA', country_name: 'Name of CA', onboardingResultFlag: true },
    { country_id: 'GB', country_name: 'Name of GB', onboardingResultFlag: false },
  ]);
});

it.each([
  [
    'a subject and a part of it',
    true,
    ['law', 'trade law'],
    [
      ['law', false],
      ['trade law', true],
    ],
  ],
  [
    'the popular ones by their number',
    false,
    ['law', 'trade law'],
    [
      ['trade law', true],
      ['law', false],
    ],
  ],
  [
    'two subjects apart',
    true,
    ['art', 'law'],
    [
      ['law', true],
      ['art', false],
    ],
  ],
])('flags the primary subject: %s', (_, allSubjects, chosen, expected) => {
  const one = questionnaire();
  // With false, the popular order puts "trade law" before "law". The part no longer follows its
  // parent, so the flag stays on the first entry.
  one.allSubjects.set(allSubjects);
  one.choose(subjects, chosen);
  expect(one.preferences().subject?.map((entry) => [entry.subject_id, entry.onboardingResultFlag])).toEqual(
    expected,
  );
});

it.each([
  ['Postgraduate', false],
  ['Foundation', true],
])('for the level %s the year and level are the last question: %s', (name, isLast) => {
  const one = questionnaire();
  // Index 2 is the study slide, behind the subjects and the destinations.
  one.current.set(2);
  expect(one.isAnswered()).toBe(false);
  one.choose(levels, [name]);
  expect(one.isAnswered()).toBe(false);
  one.choose(question('year', 'studyPlanDate'), ['2027']);
  expect([one.isAnswered(), one.isLast()]).toEqual([true, isLast]);
});
