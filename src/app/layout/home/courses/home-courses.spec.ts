import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { PageModules } from '@app/core/api/component-data/page-modules';
import { UtilityService } from '@app/core/utility.service';
import { HomeCourses } from './home-courses';

@Component({ template: '' })
class Page {}

const MODULE: ComponentData = {
  moduleName: 'app-module-courses',
  moduleData: [],
  moduleType: 'homepage',
  code: '',
  pageName: 'home',
};

it.each([
  ['uses the early response once when the start ends at home', '/home/discover', ['1st', '2nd']],
  ['asks again when the start ends on another page', '/home/inbox-detail', ['2nd', '3rd']],
])('%s', async (_, firstPage, expected) => {
  const headings = ['1st', '2nd', '3rd'];
  const getComponentContent = vi.fn(async () => [{ tabDisplayName: headings.shift(), courses: [] }]);
  const place = { getGeoLocation: async () => ({}), countryAndLocation: vi.fn(), issuedCountry: {} };
  TestBed.configureTestingModule({
    providers: [
      provideRouter([{ path: '**', component: Page }]),
      { provide: MicroService, useValue: { getComponentContent } },
      { provide: PageModules, useValue: { getModuleData: async () => [MODULE] } },
      { provide: UtilityService, useValue: place },
    ],
  });
  TestBed.inject(HomeCourses).requestAhead();
  await vi.waitFor(() => expect(getComponentContent).toHaveBeenCalledOnce());
  await TestBed.inject(Router).navigateByUrl(firstPage);

  const courses = TestBed.inject(HomeCourses);
  const shown = async () => (courses.takeArrived() ?? (await courses.load(MODULE, 1))).tab.tabDisplayName;
  expect([await shown(), await shown()]).toEqual(expected);
});
