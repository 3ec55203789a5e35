import { NbaActivity } from '../../src/wire/next-action';
import { operation } from '../operation';
import { Received, received } from '../start/operations';

export const homeOperations = [
  operation('POST', 'v4/mobile-app/nba/update-activity', {
    body: NbaActivity,
    result: Received,
    handle: () => received,
  }),
];
