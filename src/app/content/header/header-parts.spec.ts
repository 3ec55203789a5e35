/*
 * Pins which header parts each page type shows for each in-app application flag, including null,
 * for which a course page has no actions.
 */
import { showsHeaderPart } from './header-parts';

it.each([
  ['course', 'Y', ['title', 'sams-cta']],
  ['course', 'N', ['title', 'cta']],
  ['course', null, ['title']],
  ['institution', 'Y', ['title', 'cta', 'sams-cta']],
  ['institution', 'N', ['title', 'cta']],
  ['discover', 'Y', []],
])('shows on a %s page, with in-app application %s, %j', (moduleType, samEnabled, parts) => {
  expect(
    ['title', 'cta', 'sams-cta'].filter((name) => showsHeaderPart(name, moduleType, samEnabled)),
  ).toEqual(parts);
});
