import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler } from '@angular/core';
import { EMPTY } from 'rxjs';
import { answerOf } from '../http/answer-of';
import { reportFailure, sendFailuresTo } from './report-failure';

const handleError = vi.fn();
beforeEach(() => sendFailuresTo({ handleError: handleError.mockClear() }));
afterEach(() => sendFailuresTo(new ErrorHandler()));

it('warns of a failed request without its query or body', () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const url = 'https://api.example.com/user?email=amara@example.com';
  reportFailure('Loading the student', new HttpErrorResponse({ status: 500, url, error: { otp: '123456' } }));
  expect(warn.mock.calls).toEqual([['Loading the student failed: status 500 https://api.example.com/user']]);
  expect(handleError).not.toHaveBeenCalled();
});

it('hands a programming error to the error handler', () => {
  const error = new TypeError('Cannot read properties of undefined');
  reportFailure('Loading the student', error);
  expect(handleError).toHaveBeenCalledExactlyOnceWith(error);
});

it('says nothing of a request that ended without a response', async () => {
  const warn = vi.spyOn(console, 'warn');
  await answerOf(EMPTY).catch((error: unknown) => reportFailure('Loading the student', error));
  expect([...warn.mock.calls, ...handleError.mock.calls]).toEqual([]);
});
