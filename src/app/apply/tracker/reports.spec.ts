/*
 * Checks the firebase half of the reports that `landed` returns, by module name, application
 * status and action; the click-stream half is not compared.
 */
import { landed } from './reports';

const PAGE = 'Progress_Tracker';

it.each([
  ['track-your-application', 'Application Submitted', 'track_your_application_submitted'],
  ['track-your-application', 'Institution Acknowledged', 'track_your_application_acknowledged'],
  ['track-your-application', 'Info Pending', 'track_your_application_pending'],
  ['track-your-application', 'Offer Received', undefined],
  ['your-decision', 'Offer Received', 'your_decision_received'],
  ['before-you-start', 'Offer Received', 'before_you_start'],
])('landing on %s with "%s" logs %s', (stage, status, event) => {
  // Both lists hold the same item, so the expected event depends on which event map the module
  // name selects.
  const items = [{ application: { status } }];
  const reports = landed(
    `app-module-${stage}`,
    { applications: items, offer_received: items },
    'user_action',
  );
  // For 'Offer Received' under 'track-your-application' this expects [undefined], not an empty
  // list: the application still yields a report, just without a firebase event.
  expect(reports.map(({ firebase }) => firebase)).toEqual([
    event && [event, { Category: PAGE, Action: 'user_action', pageName: PAGE }],
  ]);
});

it('logs the action of a rejection as its label', () => {
  const offer_received = [{ application: { status: 'Rejected by Institution' } }];
  expect(landed('app-module-your-decision', { offer_received }, 'app_notification')[0]?.firebase).toEqual([
    'your_decision_rejected',
    { Category: PAGE, Label: 'app_notification', Action: '', pagename: PAGE },
  ]);
});

it('reports nothing when a stage of applications has no list', () => {
  expect(landed('app-module-your-decision', {}, 'user_action')).toEqual([]);
});
