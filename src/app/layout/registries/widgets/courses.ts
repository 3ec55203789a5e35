import type { WidgetLoaders } from '../widget-loader';

export const coursesWidgets: WidgetLoaders = {
  CoursesComponent: async () => (await import('@app/courses/tabs/courses.component')).CoursesComponent,
};
