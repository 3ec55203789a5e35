import { encodeWithin } from './image-size';

const KB = 1024;
/** An encoder whose pictures have `most` kB at the full quality. */
const upTo = (most: number) => vi.fn((quality: number) => 'x'.repeat(Math.round(quality * most * KB)));
const bounds = { minimum: 20, maximum: 200, quality: 0.8 };
const sizeFrom = (encode: (quality: number) => string) => encodeWithin(encode, bounds).length / KB;

it('lowers the quality of a large picture until it fits', () => {
  expect(sizeFrom(upTo(1000))).toBeCloseTo(200, -1);
});

it('raises the quality of a small one until it is worth sending', () => {
  expect(sizeFrom(upTo(24))).toBeCloseTo(20, 0);
});

it('leaves a picture that fits as it is', () => {
  expect(sizeFrom(upTo(100))).toBeCloseTo(40, 0);
});

it.each([
  ['too large', 900],
  ['too small', 2],
])('ends with a picture that stays %s in every quality', (_, size) => {
  const encode = vi.fn(() => 'x'.repeat(size * KB));
  expect(sizeFrom(encode)).toBe(size);
  expect(encode.mock.calls.length).toBeLessThan(300);
});
