/*
 * Turns a set of test rules into the titles and score rows that the eligibility tab shows. A rule
 * set holds two kinds of value under its keys: lists of keys, and the tests that those keys name.
 * Both exported functions read a list, look up its tests and split the rows of each into headlines
 * and details.
 */
import type { ScoreRequirement, TestRequirement, TestRuleSet } from '@wire/detail-tabs';

interface ScoreRow {
  name: string;
  value: string;
}

/** A test as the tab shows it. `details` is null where the test has no "More details" toggle. */
export interface ShownTest {
  title: string;
  headlines: ScoreRow[];
  details: ScoreRow[] | null;
}

const OVERALL = 'Overall score';
/** The company's own tests come first, in this order. */
const PREFERRED = ['tanvoAcademic', 'tanvoIndicator'];

/**
 * A rule says in `key` which of its own fields holds the score. With `key` 'minimum' and `minimum`
 * 6.5 the value is '6.5'; null or undefined becomes an empty string, but 0 stays '0'.
 */
const rowOf = (rule: ScoreRequirement): ScoreRow => ({
  name: rule.subTitle,
  value: String(rule[rule.key] ?? ''),
});
const rowsOf = (test: TestRequirement): ScoreRow[] => (test.eligibilityRule ?? []).map(rowOf);

function keysOf(rules: TestRuleSet | undefined, field: string): string[] {
  const keys = rules?.[field];
  return Array.isArray(keys) ? keys : [];
}

function testsOf(rules: TestRuleSet | undefined, keys: string[]): TestRequirement[] {
  // A listed key may have no test, or may lead to another list of keys. Both are dropped here, so
  // the result can be shorter than `keys`.
  return keys
    .map((key) => rules?.[key])
    .filter((test): test is TestRequirement => !!test && !Array.isArray(test));
}

function mainTest(test: TestRequirement): ShownTest {
  const rows = rowsOf(test);
  const overall = rows.find(({ name }) => name === OVERALL);
  // The row is left out by identity, so a second row of the same name stays in the headlines.
  const headlines = overall ? [overall, ...rows.filter((row) => row !== overall)] : rows;
  return { title: test.title ?? '', headlines, details: null };
}

function otherTest(test: TestRequirement): ShownTest {
  const rows = rowsOf(test);
  const isOverall = ({ name }: ScoreRow) => name?.toLowerCase().includes(OVERALL.toLowerCase());
  const overall = rows.find(isOverall);
  // Drops each row that matches, not just the one that was found. Without an overall score the
  // first row is the headline, so the details start at the second.
  const details = overall ? rows.filter((row) => !isOverall(row)) : rows.slice(1);
  return {
    title: test.title,
    headlines: overall ? [{ name: OVERALL, value: overall.value }] : rows.slice(0, 1),
    details: rows.length > 1 ? details : null,
  };
}

/** The main test, then the others. */
export function englishTests(rules: TestRuleSet | undefined): ShownTest[] {
  const keys = keysOf(rules, 'availableEnglishTestRules');
  // A Set keeps the place of the first insertion, so listed preferred keys move to the front
  // without appearing twice: ['x', 'tanvoIndicator'] becomes tanvoIndicator, x.
  const ordered = new Set([...PREFERRED.filter((key) => keys.includes(key)), ...keys]);
  // The index counts the tests that were found, so the main test is the first one that has data,
  // even if an earlier key had none.
  return testsOf(rules, [...ordered]).map((test, index) => (index ? otherTest(test) : mainTest(test)));
}

export function admissionTests(rules: TestRuleSet | undefined): ShownTest[] {
  return testsOf(rules, keysOf(rules, 'availableAdmissionTestRules')).map((test) => {
    const rows = rowsOf(test);
    return { title: test.title, headlines: rows.slice(0, 1), details: rows.length ? rows.slice(1) : null };
  });
}
