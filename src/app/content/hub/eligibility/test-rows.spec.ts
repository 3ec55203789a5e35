/*
 * Pins down how raw test rules become rows: the order of the tests, which score becomes the
 * headline and what is left for the details. Small rules built by the helper go in, and mostly
 * titles and names are compared.
 */
import { admissionTests, englishTests } from './test-rows';

/**
 * Numbers the minimum scores by position, starting at 1, so that a value in the result tells which
 * row it came from.
 */
const test = (title: string, ...names: string[]) => ({
  title,
  eligibilityRule: names.map((subTitle, index) => ({ subTitle, key: 'min', min: index + 1 })),
});
/**
 * Passes null and undefined through, so that absent details can be told from an empty list.
 */
const names = (rows: { name: string }[] | null | undefined) => rows && rows.map(({ name }) => name);

// 'missing' is listed but has no rule, and is dropped. Of two rows that differ only in case, the
// exact 'Overall score' goes on top; its value '3' proves that it was the third row.
it("puts the company's own tests first and the main test's overall score on top", () => {
  const tests = englishTests({
    availableEnglishTestRules: ['tanvoIndicator', 'pte', 'missing', 'tanvoAcademic'],
    tanvoIndicator: test('Indicator'),
    pte: test('PTE'),
    tanvoAcademic: test('Academic', 'Reading', 'overall score', 'Overall score'),
  });
  expect(tests.map(({ title }) => title)).toEqual(['Academic', 'Indicator', 'PTE']);
  expect(names(tests[0]?.headlines)).toEqual(['Overall score', 'Reading', 'overall score']);
  expect(tests[0]?.headlines[0]?.value).toBe('3');
});

// Test A takes the first place, so B is treated as another test. An overall score is found in any
// case of letters and named 'Overall score'; without one the first row is the headline. Details
// are null when no row remains.
it.each([
  [['Reading', 'Writing', 'Speaking'], ['Reading'], ['Writing', 'Speaking']],
  [['Reading', 'OVERALL SCORE', 'Writing'], ['Overall score'], ['Reading', 'Writing']],
  [['Overall score'], ['Overall score'], null],
  [[], [], null],
])('shows of another English test with %j the headline %j and the details %j', (rows, headlines, details) => {
  const [, other] = englishTests({
    availableEnglishTestRules: ['a', 'b'],
    a: test('A'),
    b: test('B', ...rows),
  });
  expect([names(other?.headlines), names(other?.details)]).toEqual([headlines, details]);
});

// No overall score is looked for here: 'Total' leads because it comes first. Rules without any
// tests give an empty list.
it('shows the first row of an admission test as its headline', () => {
  const [gmat] = admissionTests({
    availableAdmissionTestRules: ['gmat'],
    gmat: test('GMAT', 'Total', 'Verbal'),
  });
  expect([names(gmat?.headlines), names(gmat?.details)]).toEqual([['Total'], ['Verbal']]);
  expect(admissionTests({})).toEqual([]);
});
