/*
 * Lazy routes of the course list: the list at the empty path and the shortlist under "short-list",
 * each imported when first opened.
 */
import type { Routes } from '@angular/router';
import { exampleUrl } from '@app/core/base/routing/example-url';

export const CourseListPageModule: Routes = [
  { path: '', loadComponent: async () => (await import('./list/course-list.page')).CourseListPage },
  {
    path: 'short-list',
    loadComponent: async () =>
      (await import('./shortlist/shortlist-course.component')).ShortlistCourseComponent,
    data: exampleUrl('/home/course-list/short-list'),
  },
];
