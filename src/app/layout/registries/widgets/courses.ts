/*
 * Supplies the course list page and the course tabs as widgets, each with its own import.
 */
import type { WidgetLoaders } from '../widget-loader';

export const coursesWidgets: WidgetLoaders = {
  CourseListPage: async () => (await import('@app/courses/list/course-list.page')).CourseListPage,
  CoursesComponent: async () => (await import('@app/courses/tabs/courses.component')).CoursesComponent,
};
