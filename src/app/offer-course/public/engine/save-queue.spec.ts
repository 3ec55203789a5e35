import { TestBed } from '@angular/core/testing';
import { OipService } from '@app/core/api/offers/oip.service';
import type { OipSubmitRequest, OipSubmitResponse } from '@wire/offers';
import { Subject } from 'rxjs';
import { expect, it } from 'vitest';
import { SaveQueue } from './save-queue';

const settled = () => new Promise((resolve) => setTimeout(resolve));

const save = (course_id: string, correlation_id: string, action = 'SINGLE_FIELD_SAVE') =>
  ({ action, course_id, correlation_id }) as OipSubmitRequest;

/** Sends all at once while the first has no response. */
function queueWith(...requests: OipSubmitRequest[]) {
  const sent: { id: unknown; response: Subject<OipSubmitResponse> }[] = [];
  const submitOipFormData = ({ correlation_id: id }: OipSubmitRequest) => {
    const response = new Subject<OipSubmitResponse>();
    sent.push({ id, response });
    return response;
  };
  TestBed.configureTestingModule({ providers: [{ provide: OipService, useValue: { submitOipFormData } }] });
  const queue = TestBed.inject(SaveQueue);
  const results = (async () => {
    const [first, ...others] = requests.map((request, index) =>
      (index ? settled() : Promise.resolve())
        .then(() => queue.send(request))
        .catch((error: unknown) => error),
    );
    return Promise.all([first, ...others]);
  })();
  return { sent, results };
}

it('sends a save only after the one before has ended, even in a failure', async () => {
  const { sent, results } = queueWith(save('C1', 'first'), save('C1', 'second'));
  await settled();
  await settled();
  expect(sent).toHaveLength(1);
  sent[0]?.response.error('refused');
  await settled();
  sent[1]?.response.next({ isMatched: true });
  expect(await results).toEqual(['refused', { isMatched: true }]);
});

it.each([
  ['an answer of the same check', [save('C1', 'older'), save('C1', 'newer')], ['first', 'newer']],
  ['no answer of another course', [save('C1', 'older'), save('C2', 'newer')], ['first', 'older', 'newer']],
  [
    'nothing that a decision waits for',
    [save('C1', 'older'), save('C1', 'summary', 'SUMMARY_SAVE'), save('C1', 'newer')],
    ['first', 'older', 'summary', 'newer'],
  ],
])('a waiting save replaces %s', async (_, waiting, ids) => {
  const { sent, results } = queueWith(save('C1', 'first'), ...waiting);
  await settled();
  for (let next = 0; next < ids.length; next++) {
    await settled();
    sent[next]?.response.next({ oipId: String(sent[next]?.id) });
  }
  expect(sent.map(({ id }) => id)).toEqual(ids);
  const outcomes = (await results) as OipSubmitResponse[];
  expect(outcomes.at(-1)?.oipId).toBe('newer');
  expect(outcomes[1]?.oipId).toBe(ids[1]);
});
