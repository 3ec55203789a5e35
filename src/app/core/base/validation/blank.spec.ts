import { isBlankOrNull } from './blank';

it.each([null, undefined, '', 'null', 'undefined', {}, []])('counts %j as blank', (value) => {
  expect(isBlankOrNull(value)).toBe(true);
});

it.each([0, false, ' ', [''], { a: null }, new Date()])('counts %j as a value', (value) => {
  expect(isBlankOrNull(value)).toBe(false);
});
