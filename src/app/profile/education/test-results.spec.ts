import type { TestResults } from '@wire/profile-cards';
import { expect, it } from 'vitest';
import { summaryOf } from './test-results';

const item = (key: string, value: unknown) => ({ key, subTitle: `${key} label`, [key]: value });

it.each([[undefined], [null], [{}], [{ id: '7' }]])('finds no test in %j', (block) =>
  expect(summaryOf(block, 'englishTestType')).toBeNull(),
);

it('takes the last overall score apart, keeps a zero, and drops date and status', () => {
  const ielts = [
    item('reading', 0),
    item('overallScore', '6'),
    item('testDate', '2025-03-01'),
    item('writing', null),
    item('testStatus', 'Completed'),
    item('overallScore', '7.5'),
  ];
  const block = { englishTestType: [{ key: 'ielts', subTitle: 'IELTS' }], ielts } as TestResults;
  expect(summaryOf(block, 'englishTestType')).toEqual({
    name: 'IELTS',
    overall: { label: 'overallScore label', value: '7.5' },
    parts: [
      { label: 'reading label', value: '0' },
      { label: 'writing label', value: '' },
    ],
  });
});

it('shows a block without a test type as a card without name and lines', () =>
  expect(summaryOf({ id: '7', admissionTestType: [] }, 'admissionTestType')).toEqual({
    name: '',
    parts: [],
  }));
