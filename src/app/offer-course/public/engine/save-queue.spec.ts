import { TestBed } from '@angular/core/testing';
import { OipService } from '@app/core/api/offers/oip.service';
import type { OipSubmitRequest, OipSubmitResponse } from '@wire/offers';
import { Subject } from 'rxjs';
import { expect, it } from 'vitest';
import { SaveQueue } from './save-queue';

const settled = () => new Promise((resolve) => setTimeout(resolve));

async function twoSaves() {
  const sent: Subject<OipSubmitResponse>[] = [];
  const submitOipFormData = () => sent[sent.push(new Subject()) - 1];
  TestBed.configureTestingModule({ providers: [{ provide: OipService, useValue: { submitOipFormData } }] });
  const send = () =>
    TestBed.inject(SaveQueue)
      .send({} as OipSubmitRequest)
      .catch((error: unknown) => error);
  const results = Promise.all([send(), send()]);
  await settled();
  return { sent, results };
}

it('sends a save only after the one before has ended, even in a failure', async () => {
  const { sent, results } = await twoSaves();
  expect(sent).toHaveLength(1);
  sent[0]?.error('refused');
  await settled();
  sent[1]?.next({ isMatched: true });
  expect(await results).toEqual(['refused', { isMatched: true }]);
});
