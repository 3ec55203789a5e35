import { HttpErrorResponse } from '@angular/common/http';
import { type Observable, of, throwError } from 'rxjs';
import { Retryable } from './retryable';

it.each<[string, Observable<string | null>]>([
  ['fails', throwError(() => new HttpErrorResponse({ status: 500 }))],
  ['has no content', of(null)],
])('emits the content of a second try when the first %s', (_name, first) => {
  const responses = [first, of('Hello')];
  const loads = new Retryable('Loading');
  const shown: string[] = [];
  loads.load(() => responses.shift() ?? of(null)).subscribe((content) => shown.push(content));
  expect([loads.failed(), shown]).toEqual([true, []]);

  loads.retry();
  expect([loads.failed(), shown]).toEqual([false, ['Hello']]);
});
