import { ordinalSuffix } from './ordinal';

it.each([
  [1, 'st'],
  [2, 'nd'],
  ['3', 'rd'],
  [4, 'th'],
  [13, 'th'],
  [22, 'nd'],
  [112, 'th'],
  ['NA', 'th'],
])('%s takes "%s"', (number, expected) => {
  expect(ordinalSuffix(number)).toBe(expected);
});
