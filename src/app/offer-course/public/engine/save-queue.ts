import { inject, Injectable } from '@angular/core';
import { OipService } from '@app/core/api/offers/oip.service';
import { TaskQueue } from '@app/core/base/async/task-queue';
import { answerOf } from '@app/core/base/http/answer-of';
import type { OipSubmitRequest, OipSubmitResponse } from '@wire/offers';

interface Save {
  request: OipSubmitRequest;
  response?: Promise<OipSubmitResponse>;
}

/** Whether `next` holds all that `before` holds: each save of an answer carries the whole record. */
const replaces = (next: OipSubmitRequest, before: OipSubmitRequest): boolean =>
  [next, before].every(({ action }) => action === 'SINGLE_FIELD_SAVE') &&
  next.form_type === before.form_type &&
  next.course_id === before.course_id &&
  next.course_availability_id === before.course_availability_id;

/**
 * Sends saves one after the other: an older record must never arrive last, and a decision must not be asked for before
 * the answers are there. On a slow network only the newest answers wait. It outlives the pages: a cancelled form still
 * saves.
 */
@Injectable({ providedIn: 'root' })
export class SaveQueue {
  private readonly oipService = inject(OipService);
  private readonly queue = new TaskQueue();
  /** The last save of all, until it is sent. */
  private waiting?: Save;

  /** A save that a newer one replaces has the newer one's response. */
  send(request: OipSubmitRequest): Promise<OipSubmitResponse> {
    const { waiting } = this;
    if (waiting?.response && replaces(request, waiting.request)) {
      waiting.request = request;
      return waiting.response;
    }
    const save: Save = { request };
    this.waiting = save;
    save.response = this.queue.run(async () => {
      if (this.waiting === save) this.waiting = undefined;
      return (await answerOf(this.oipService.submitOipFormData(save.request))) ?? {};
    });
    return save.response;
  }

  /** Resolves when every save so far has succeeded or failed. */
  idle(): Promise<void> {
    return this.queue.idle();
  }
}
