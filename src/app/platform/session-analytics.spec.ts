/*
 * Checks on both systems that a screen reported before `start` is held back until the SDK's start
 * calls are done, while a later event goes straight through.
 */
import { TestBed } from '@angular/core/testing';
import { DeviceInformation } from './device-information';
import { NativePlugins } from './native-plugins';
import { SessionAnalytics } from './session-analytics';

const START = ['startWithKey', 'setAutomaticScreenNameTagging'];

it.each([
  ['Android', true, START],
  ['iOS', false, ['optIntoSchematicRecordings', ...START]],
])('starts the SDK on %s before it passes on an early report', (_, isAndroid, start) => {
  const calls: string[] = [];
  // Records method names alone, so the order is checked but not the arguments.
  const sdk = new Proxy({}, { get: (_, method: string) => () => calls.push(method) });
  TestBed.configureTestingModule({
    providers: [
      { provide: NativePlugins, useValue: { global: () => sdk } },
      { provide: DeviceInformation, useValue: { isAndroid } },
    ],
  });
  const analytics = TestBed.inject(SessionAnalytics);
  // Queued, as `start` has not run yet.
  analytics.screen('welcome');
  analytics.start('key');
  analytics.event('signed_in');
  expect(calls).toEqual([...start, 'tagScreenName', 'logEvent']);
});
