import { TestBed } from '@angular/core/testing';
import * as ionicons from 'ionicons/icons';
import { Icon, svgOf } from './icon';

const SVG = 'data:image/svg+xml;utf8,<svg';

it('knows the shapes of every icon in the package', () => {
  const icons = Object.entries(ionicons);
  expect(icons.length).toBeGreaterThan(1000);
  expect(icons.filter(([, icon]) => !svgOf(icon)).map(([name]) => name)).toEqual([]);
});

it.each([
  'heart',
  '<b>text</b>',
  `${SVG}></svg><img src='x' onerror='alert(1)'/>`,
  `${SVG} onload='alert(1)'></svg>`,
  `${SVG}><path/onclick='alert(1)' d=''/></svg>`,
  `${SVG} style='position:fixed;inset:0'></svg>`,
  `${SVG}><a href='javascript:alert(1)'><path d=''/></a></svg>`,
])('draws nothing for %s', (text) => {
  expect(svgOf(text)).toBe('');
});

it('is an image for screen readers only when it has a label', async () => {
  const fixture = TestBed.createComponent(Icon);
  const icon = fixture.nativeElement as HTMLElement;
  fixture.componentRef.setInput('of', ionicons.heart);
  await fixture.whenStable();
  expect(icon.firstElementChild?.localName).toBe('svg');
  expect([icon.role, icon.ariaLabel, icon.ariaHidden]).toEqual([null, null, 'true']);
  fixture.componentRef.setInput('label', 'Liked');
  await fixture.whenStable();
  expect([icon.role, icon.ariaLabel, icon.ariaHidden]).toEqual(['img', 'Liked', null]);
});
