import { Injectable } from '@angular/core';
import { defer, type Observable } from 'rxjs';
import { FreshReads } from '../../base/async/fresh-reads';
import { answerOf, RequestCancelled } from '../../base/http/answer-of';
import { local } from '../../base/storage/text-store';

/**
 * Every request that reads or saves the student's qualification record passes through here. Each save replaces the
 * whole record, so a response from before a save would delete the new answers with the next one.
 */
@Injectable({ providedIn: 'root' })
export class RecordRequests {
  private readonly requests = new FreshReads();

  read<Answer>(request: Observable<Answer>): Observable<Answer> {
    return defer(() => {
      const student = local.get('student_uuid');
      return this.requests.read(() => {
        // It may have waited for a save, and the request names the student.
        if (student !== local.get('student_uuid')) throw new RequestCancelled('The student has signed out');
        return answerOf(request);
      });
    });
  }

  save<Answer>(request: Observable<Answer>): Observable<Answer> {
    return defer(() => this.requests.save(() => answerOf(request)));
  }
}
