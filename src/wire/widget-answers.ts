import type { GuidanceArticlePage } from './articles';
import type { CourseListTab } from './courses';
import type { MyEvents } from './events';
import type { OfferStanding } from './next-action';
import type { ScholarshipPage } from './scholarships';

/**
 * What "get-component-data" answers, by component name. Names such as "title" mean different things in different
 * places, so a key may start with a scope: "scope/name". An area adds its entries in its own wire file, with
 * `declare module './widget-answers' { interface WidgetAnswers { ... } }`.
 */
export interface WidgetAnswers {
  'dynamic-course-component': CourseListTab[];
  'my-events': MyEvents;
  'nba-banner/title': OfferStanding;
  'nba-guidance-component': GuidanceArticlePage;
  scholarship: ScholarshipPage;
}

export type WidgetAnswerKey = keyof WidgetAnswers;
