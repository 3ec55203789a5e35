import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes as types } from '@app/core/tracking/analytics/click-stream-event-types';
import type { ClickStreamMessage } from '@wire/click-stream';
import type { Suggestion } from '../box/suggestions';

const { event_name, category, label, screen } = AnalyticsConstants;

export type SubjectPage = 'start' | 'results';

/** The dashboards know the two pages by different spellings of this parameter. */
const pageName = (page: SubjectPage) =>
  page === 'start' ? { pagename: screen.search } : { pageName: screen.search };

const clickStream = (record: ClickStreamMessage, type: string): Tracked[] =>
  [types.Keyword_Searched, type].map((each) => ({ clickStream: [record, screen.search, each] }));

export const searchOpenedReport = (): Tracked => ({
  screen: screen.search,
  firebase: [event_name.search, { Category: category.search, pageName: screen.search }],
});

export function pickReports(page: SubjectPage, { kind, id, title }: Suggestion, typed: string): Tracked[] {
  const common = { Category: category.search, ...pageName(page) };
  const Action = `${typed}|${title}`;
  if (kind === 'institution')
    return [
      { firebase: [event_name.searchUniv, { ...common, Label: label.univsearch, Action }] },
      ...clickStream(
        { institutionId: id, institutionName: title, searchKeyword: typed },
        types.Institution_Searched,
      ),
    ];
  return [
    { firebase: [event_name.search, page === 'start' ? { ...common, Label: '', Action: '' } : common] },
    { firebase: [event_name.searchCourse, { ...common, Label: label.courseSearch, Action }] },
    ...clickStream({ courseId: id, courseTitle: title, searchKeyword: typed }, types.Course_Searched),
  ];
}
