/*
 * Checks `scene` through the SVG text it returns: that names keep their picture, that countries
 * lead to the right landmark, and that input stays out of the markup. Landmarks are recognised by
 * a path copied from their drawing, so a change to one of those paths must be made here too.
 */
import { describe, expect, it } from 'vitest';
import { scene } from './scene';

// Each landmark has a shape that no other one draws.
const SHAPES = {
  clockTower: 'M88 84l24-46 24 46z',
  gabledTown: 'M184 96l16-56 16 56z',
  columnedHall: 'M134 138l66-34 66 34z',
};

/**
 * Returns every match, so comparing with a list of one also shows that neither of the other two
 * shapes is present.
 */
const landmarkIn = (svg: string) =>
  Object.entries(SHAPES)
    .filter(([, shape]) => svg.includes(shape))
    .map(([name]) => name);

describe('scene', () => {
  it('draws the same picture for the same name, and another one for another name', () => {
    expect(scene('CA', 'Timberlow University')).toBe(scene('CA', 'Timberlow University'));
    expect(scene('CA', 'Timberlow University')).not.toBe(scene('CA', 'Timberlow College'));
  });

  // Covers upper and lower case, `UK` beside `GB`, and the hall as the fallback. `constructor` is
  // there because plain objects inherit a property of that name, which a careless lookup would
  // find.
  it.each([
    ['GB', 'clockTower'],
    ['gb', 'clockTower'],
    ['UK', 'clockTower'],
    ['Fr', 'gabledTown'],
    ['IN', 'columnedHall'],
    ['constructor', 'columnedHall'],
    ['', 'columnedHall'],
  ])('draws for the country "%s" the %s', (country, landmark) => {
    expect(landmarkIn(scene(country, 'Northmere University'))).toEqual([landmark]);
  });

  it.each([
    ['GB', '"/><script>alert(1)</script>'],
    ['"/><script>', 'Northmere University'],
  ])('puts no string from the data into the SVG: %s, %s', (country, name) => {
    expect(scene(country, name)).not.toMatch(/script|alert|Northmere/);
  });
});
