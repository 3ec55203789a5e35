import { BoldPipe, OrphanTextPipe } from './text-pipes';

it.each([
  ['Study in the United Kingdom', 'Study in the United&nbsp;Kingdom'],
  ['Study abroad now', 'Study abroad now'],
])('keeps the last two words of "%s" together', (text, expected) => {
  expect(new OrphanTextPipe().transform(text)).toBe(expected);
});

it.each([
  ['C++ programming', 'c++', '<b>C++</b> programming'],
  ['Law and lawyers', 'LAW', '<b>Law</b> and <b>law</b>yers'],
  ['<img src=x> R&D', 'd', '&#60;img src=x&#62; R&#38;<b>D</b>'],
  ['a < b', '', 'a &#60; b'],
  ['', 'x', ''],
])('shows "%s" with "%s" in bold', (text, term, expected) => {
  expect(new BoldPipe().transform(text, term)).toBe(expected);
});
