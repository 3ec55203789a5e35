import { iconKind, targetOf } from './icon-kinds';

it.each([
  ['Speak to a counsellor', 'headset', ['not enquired'], 'counsellor'],
  ['Ask a counsellor', 'graduate', ['not enquired', 'ambassador there'], 'counsellor'],
  ['Scholarships', 'trophy', ['all'], 'Scholarship'],
  ['institutions', 'globe', [], undefined],
])('"%s" shows the %s for %j and leads to %s', (name, art, audiences, target) => {
  expect(iconKind(name)).toEqual({ art, audiences });
  expect(targetOf(name)).toBe(target);
});
