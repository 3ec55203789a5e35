import type { TestResults } from '../../src/wire/profile-cards';

/** "overallScore" as "Overall", "testDate" as "Test date". */
function labelOf(key: string): string {
  const words = key
    .replace(/Score$/, '')
    .replace(/([a-z])([A-Z])/g, '$1 $2')
    .toLowerCase();
  return words.charAt(0).toUpperCase() + words.slice(1);
}

const ACRONYM = /^[a-z]{3,5}$/;

function testName(key: string): string {
  if (key === 'noEnglishTestTaken') return 'No English test taken';
  return ACRONYM.test(key) ? key.toUpperCase() : labelOf(key);
}

/** Turns the test part of a qualification record into the labelled lists that the profile's cards show. */
export function testResults(
  stored: Record<string, unknown> = {},
  typeField: 'englishTestType' | 'admissionTestType',
): TestResults {
  const id = String(stored['id'] ?? '');
  const tests = [stored[typeField] ?? []].flat().map(String).filter(Boolean);
  if (!tests.length) return { id };
  const resultsOf = (test: string) =>
    Object.entries(stored[test] ?? {})
      .filter(([, value]) => value !== '')
      .map(([key, value]) => ({ key, subTitle: labelOf(key), [key]: String(value) }));
  return {
    id,
    [typeField]: tests.map((key) => ({ key, subTitle: testName(key) })),
    ...Object.fromEntries(tests.map((test) => [test, resultsOf(test)])),
  };
}
