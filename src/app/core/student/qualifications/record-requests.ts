import { Injectable } from '@angular/core';
import type { OipQualificationRecord } from '@wire/qualifications';
import { defer, type Observable } from 'rxjs';
import { FreshReads } from '../../base/async/fresh-reads';
import { answerOf } from '../../base/http/answer-of';
import { local } from '../../base/storage/text-store';
import { hasUnsavedAnswers } from './qualification-record';

/**
 * Every request that reads or saves the student's qualification record passes through here. Each save replaces the
 * whole record, so a save that is built on an older one would delete the answers since.
 */
@Injectable({ providedIn: 'root' })
export class RecordRequests {
  private readonly requests = new FreshReads();
  readonly isSaving = this.requests.isSaving;

  /** The record on the phone, while the backend lacks some of it. */
  read(request: Observable<OipQualificationRecord>): Observable<OipQualificationRecord> {
    return defer(async () => {
      const fetched = await this.requests.read(() => answerOf(request));
      const isBehind = hasUnsavedAnswers() || this.isSaving();
      return (isBehind && local.readJson<OipQualificationRecord>('formInpayjson')) || fetched;
    });
  }

  save<Answer>(request: Observable<Answer>): Observable<Answer> {
    return defer(() => this.requests.save(() => answerOf(request)));
  }

  /** See `FreshReads`. */
  settled(): Promise<boolean> {
    return this.requests.settled();
  }
}
