import { expect, it } from 'vitest';
import { choiceOf } from './preference-kinds';
import { afterRemoving, seedCountry, withCurrent } from './preference-rules';

const subject = (subject_id: string) => choiceOf({ subject_id, subject_name: subject_id });

it('keeps a current choice that the option list lacks, so that a save does not drop it', () =>
  expect(withCurrent([subject('S1')], [subject('S2'), subject('S1')]).map(({ id }) => id)).toEqual([
    'S1',
    'S2',
  ]));

it.each([
  ['S2', ['S1', 'S2']],
  ['L1-3', ['S1']],
])('offers %s after its removal: %j', (removed, offered) =>
  expect(afterRemoving([subject('S1')], subject(removed)).map(({ id }) => id)).toEqual(offered),
);

it.each([
  [{ code: 'GW', name: 'Guinea-Bissau' }, { code: 'NG', name: 'Nigeria' }, 'GW-guinea-Bissau'],
  [{ code: 'IN', name: null }, { code: 'NG', name: 'Nigeria' }, 'NG-Nigeria'],
  [{ code: null, name: null }, { code: null, name: null }, ''],
])('seeds the country of %j on a phone in %j as "%s"', (qualification, device, expected) =>
  expect(seedCountry(qualification, device)).toBe(expected),
);
