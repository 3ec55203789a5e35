/*
 * Checks how a stored layout turns into a page's module list, and how a missing layout is fetched.
 * The first tests call the pure function on one small fixture. The last runs the injectable class
 * against a fake storage and a fake download that share one variable, so a downloaded layout
 * reaches the class only through storage.
 */
import { TestBed } from '@angular/core/testing';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type { PageLayout } from '@wire/component-data';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import { modulesOf, PageModules } from './page-modules';
import { PageSkeletonService } from './page-skeleton.service';

const descriptor = (name: string) => ({ 'component-name': name });
/**
 * Two entries hold the page, and "10" stands before "2" and "2" before "1", so neither taking the
 * first match nor relying on the written order would pass.
 */
const layout = [
  { pageName: 'old', 'app-page-home': { '1': { 'app-module-old': {} } } },
  {
    pageName: 'home',
    'app-page-home': {
      '10': { 'app-module-last': { '1': descriptor('z') } },
      '2': { 'app-module-b': { '2': descriptor('second'), '1': descriptor('first') }, 'app-module-a': {} },
    },
  },
] as PageLayout;

it('lists the modules of the last entry that holds the page, by position', () => {
  const modules = modulesOf(layout, 'app-page-home', '', 'homepage');
  expect(modules.map(({ moduleName }) => moduleName)).toEqual([
    'app-module-b',
    'app-module-a',
    'app-module-last',
  ]);
  expect(modules[0]).toEqual({
    moduleName: 'app-module-b',
    moduleData: [descriptor('first'), descriptor('second')],
    moduleType: 'homepage',
    code: '',
    pageName: 'home',
  });
});

it('has no modules for a page that the layout lacks', () => {
  expect(modulesOf(layout, 'app-page-chat', '', '')).toEqual([]);
});

it('fetches the layout that start-up could not get, once for all callers', async () => {
  let stored: PageLayout | null = null;
  const getPageSkeleton = vi
    .fn<() => Promise<void>>()
    .mockRejectedValueOnce(new ExpectedFailure('No answer'))
    .mockImplementation(async () => void (stored = layout));
  TestBed.configureTestingModule({
    providers: [
      { provide: KeyValueStorage, useValue: { get: async () => stored } },
      { provide: PageSkeletonService, useValue: { getPageSkeleton } },
    ],
  });
  const pages = TestBed.inject(PageModules);
  const ask = () => pages.getModuleData('app-page-home', '', 'homepage');
  vi.spyOn(console, 'warn').mockReturnValue();
  expect(await ask()).toBeUndefined();
  // The failed attempt has cleared its pending download, so these two calls start a new one and
  // share it.
  for (const modules of await Promise.all([ask(), ask()])) expect(modules).toHaveLength(3);
  // One failed call plus one shared call; without sharing it would be three.
  expect(getPageSkeleton).toHaveBeenCalledTimes(2);
});
