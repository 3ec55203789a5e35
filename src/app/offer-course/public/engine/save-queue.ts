import { inject, Injectable } from '@angular/core';
import { OipService } from '@app/core/api/offers/oip.service';
import { answerOf } from '@app/core/base/http/answer-of';
import type { OipSubmitRequest, OipSubmitResponse } from '@wire/offers';

/**
 * Sends saves one after the other. Each carries the whole record, so an older one must never arrive last, and a decision
 * must not be asked for before the answers are there. It outlives the pages: a cancelled form still saves.
 */
@Injectable({ providedIn: 'root' })
export class SaveQueue {
  private readonly oipService = inject(OipService);
  private last: Promise<unknown> = Promise.resolve();

  send(request: OipSubmitRequest): Promise<OipSubmitResponse> {
    const response = this.last.then(
      async () => (await answerOf(this.oipService.submitOipFormData(request))) ?? {},
    );
    this.last = response.catch(() => undefined);
    return response;
  }

  /** Resolves when every save so far has succeeded or failed. */
  async idle(): Promise<void> {
    await this.last;
  }
}
