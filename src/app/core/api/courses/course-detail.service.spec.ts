/*
 * Runs the course lookup through its three outcomes: stored facts, fetched facts, or only the name
 * in the query. The query stays the same while the stored course and the backend's response vary.
 */
import { TestBed } from '@angular/core/testing';
import { local } from '../../base/storage/text-store';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { expect, it } from 'vitest';
import { MicroService } from '../component-data/micro.service';
import { CourseDetailService } from './course-detail.service';

const COURSE = { courseId: 'C1', courseName: 'Law' };
const STORED = { courseId: 'C1', courseTitle: 'Law', countryCode: 'GB' };
/**
 * The country differs from the stored one, so it tells which source was used.
 */
const FETCHED = { courseTitle: 'Law', countryCode: 'IE' };

it.each([
  ['from the page that showed it', STORED, FETCHED, 'GB'],
  ['from the backend after the page of another with this name', { ...STORED, courseId: 'C2' }, FETCHED, 'IE'],
  [
    'without a country when the request fails too',
    { ...STORED, courseId: 'C2', courseTitle: 'Art' },
    undefined,
    undefined,
  ],
])('gives a course %s', async (_, stored, fetched, countryCode) => {
  // Without a fetched course the request rejects, which leads to the fallback.
  const getComponentContent = () =>
    fetched ? Promise.resolve(fetched) : Promise.reject(new ExpectedFailure('offline'));
  TestBed.configureTestingModule({
    providers: [{ provide: MicroService, useValue: { getComponentContent } }],
  });
  local.set('courseData', JSON.stringify(stored));
  const course = await TestBed.inject(CourseDetailService).course(COURSE);
  // In the last row the title comes from the query, not from the stored "Art".
  expect([course.courseTitle, course.countryCode]).toEqual(['Law', countryCode]);
});
