/*
 * Runs real `HttpClient` calls through the counting interceptor against a fake backend and a fake
 * clock, and watches when `savesEnded` resolves. Three reads stay unanswered throughout, so they
 * would block it if they counted as saves. The first save fails, and its error handler sends a
 * second one shortly after, which has to be waited for as well.
 */
import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { countRequests, savesEnded } from './pending-requests';

it('waits for saves, also for one that follows another, but not for reads', async () => {
  // The fake clock has to be in place before `savesEnded` starts its first wait. The count of
  // saves belongs to the module and outlives a test, so every save that is sent here has to be
  // answered.
  vi.useFakeTimers();
  TestBed.configureTestingModule({
    providers: [provideHttpClient(withInterceptors([countRequests])), provideHttpClientTesting()],
  });
  const http = TestBed.inject(HttpClient);
  const backend = TestBed.inject(HttpTestingController);
  let ended = false;
  http.get('v4/user/preferences').subscribe();
  // A POST that counts as a read by the end of its URL; the chat request after it does so by the
  // `action` in its body.
  http.post('v4/get-component-data', {}).subscribe();
  http.post('v4/chat', { action: 'get_chat_messages' }).subscribe();
  http.post('v4/first-save', {}).subscribe({
    // The gap of 50 ms is shorter than the 200 ms of quiet that `savesEnded` asks for, so the
    // second save starts before the wait can end and sets the quiet time back to 0.
    error: () => setTimeout(() => http.post('v4/chat', { action: 'send_message' }).subscribe(), 50),
  });
  // Not awaited: the promise can resolve only when the steps below move the clock, so awaiting it
  // here would hang the test.
  void savesEnded().then(() => (ended = true));

  await vi.advanceTimersByTimeAsync(5000);
  backend.expectOne('v4/first-save').flush('', { status: 500, statusText: 'Refused' });
  await vi.advanceTimersByTimeAsync(5000);
  // The first save is over, but the second has been open for almost five seconds, so the quiet
  // time has not begun to add up.
  expect(ended).toBe(false);
  // The URL alone won't do, because the chat read is still open under the same one and `expectOne`
  // fails on two matches. The body is null for the open GET request, hence the optional access.
  backend.expectOne(({ body }) => (body as { action?: string } | null)?.action === 'send_message').flush({});
  // Four polls of 50 ms without a save make up the 200 ms, so one second is ample.
  await vi.advanceTimersByTimeAsync(1000);
  expect(ended).toBe(true);
});
