import type { ComponentData } from '@app/core/api/component-data/component-data';
import { describe, expect, it, vi } from 'vitest';
import { hasDocumentsTab, landingOf, tabsOf } from './profile-tabs';

const modules = ['header', 'details', 'interests', 'education', 'documents'].map(
  (name) => ({ moduleName: `app-module-${name}` }) as ComponentData,
);

describe('the documents tab', () => {
  it.each([
    ['N', 'Y', 'Y', true],
    ['N', 'N', 'N', false],
    ['N', 'N', null, false],
    [null, 'Y', 'Y', true],
    ['undefined', 'Y', null, false],
  ])(
    'with lead %s and in-app application %s follows the refreshed lead %s',
    async (hasLead, appliesInApp, refreshed, shown) =>
      expect(await hasDocumentsTab({ hasLead, appliesInApp }, async () => refreshed)).toBe(shown),
  );

  it.each([
    [null, 'N', true],
    ['Y', 'Y', false],
    ['Y', 'N', true],
  ])('with lead %s and in-app application %s needs no request', async (hasLead, appliesInApp, shown) => {
    const refresh = vi.fn();
    expect(await hasDocumentsTab({ hasLead, appliesInApp }, refresh)).toBe(shown);
    expect(refresh).not.toHaveBeenCalled();
  });
});

it.each([
  ['', 0],
  ['education-tab', 1],
  ['documents', 2],
  ['manage_accounts', 'details'],
  ['update_phoneNumber', 'details'],
  ['details', -1],
  ['Education', -1],
])('lands for tabToLoad "%s" on %s', (tabToLoad, landing) =>
  expect(landingOf(tabsOf(modules, true), tabToLoad)).toBe(landing),
);
