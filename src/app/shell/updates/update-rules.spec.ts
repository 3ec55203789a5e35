import { mayOffer } from './update-rules';

const skipped = { lastSkipDate: '2026-03-01T12:00:00.000Z', isSkipTrue: 'true' } as const;

it.each([
  [null, null, '2026-03-01T12:00:00Z', true],
  [null, 'MANDATORY', '2026-03-01T12:00:00Z', false],
  [skipped, null, '2026-03-05T11:00:00Z', false],
  [skipped, null, '2026-03-05T13:00:00Z', true],
])(
  'after the skip %j, with a store update "%s", at %s offers an update: %s',
  (skip, store, now, expected) => {
    expect(mayOffer(skip, store, new Date(now))).toBe(expected);
  },
);
