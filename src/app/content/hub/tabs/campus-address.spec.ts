/*
 * Checks that address parts join without stray separators, and that a map URL needs both
 * coordinates.
 */
import { addressLines, mapUrl } from './campus-address';

it('leaves out the separators of missing address parts', () => {
  const campus = {
    campusName: 'City',
    street: '',
    campusLocation: 'Leeds',
    postcode: 'LS1',
    campusCountry: 'UK',
  };
  expect(addressLines(campus)).toEqual({ name: 'City, ', street: 'Leeds', state: 'LS1 UK' });
});

// A latitude of 0 is a real coordinate and must not count as missing.
it.each([
  [
    { latitude: 0, longtitude: '-2.23' },
    'map?center=0,-2.23&zoom=15&size=640x640&markers=color:red%7C0,-2.23&key=k',
  ],
  [{ latitude: 53.4 }, ''],
])('builds for %j the map URL "%s"', (campus, url) => expect(mapUrl(campus, 'map', 'k')).toBe(url));
