import type { TestResultItem, TestResults } from '@wire/profile-cards';

interface TestSummary {
  name: string;
  overall?: { label: string; value: string };
  parts: { label: string; value: string }[];
}

const NOT_LISTED = ['overallScore', 'testDate', 'testStatus'];

const lineOf = (item: TestResultItem) => ({
  label: item.subTitle,
  value: String((item as Record<string, unknown>)[item.key] ?? ''),
});

/** The first test of a block with its scores; null when nothing is recorded. */
export function summaryOf(
  block: TestResults | null | undefined,
  typeField: 'englishTestType' | 'admissionTestType',
): TestSummary | null {
  if (!block || Object.keys(block).every((field) => field === 'id')) return null;
  const test = block[typeField]?.[0];
  const results = test && (block as Record<string, unknown>)[test.key];
  const items = Array.isArray(results) ? (results as TestResultItem[]) : [];
  const overall = items.findLast(({ key }) => key === 'overallScore');
  return {
    name: test?.subTitle ?? '',
    overall: overall && lineOf(overall),
    parts: items.filter(({ key }) => !NOT_LISTED.includes(key)).map(lineOf),
  };
}
