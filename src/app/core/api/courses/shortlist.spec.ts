/*
 * Replays scripted taps and server replies against the real shortlist service and compares what
 * the heart shows after each step, which activities are posted and how many toasts appear. Posted
 * requests wait in a queue of subjects, so the script alone decides when and how each one ends.
 * Taps on one course are saved one after another, which is why a later request joins the queue
 * only once the earlier one has ended.
 */
import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { Labels } from '../../base/labels/labels';
import { Toasts } from '../../base/overlay/toasts';
import { GetUDIDService } from '../../student/identity/get-udid.service';
import { Shortlist } from './shortlist';

const COURSE = { uvoCourseId: 'C1', uvoInstitutionId: 'I1' };
const LIST = { listId: '', listTypeId: '' };
/**
 * A timer callback runs after the pending promise callbacks, so awaiting this lets the chain
 * inside `set` run until it needs a reply.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

/** Each letter is a step: T taps the heart, s lets the oldest request succeed, f lets it fail. */
it.each([
  ['one tap', 'Ts', ['on', 'on'], ['SHORTLIST'], 0],
  ['one tap that is not saved', 'Tf', ['on', 'off'], ['SHORTLIST'], 1],
  [
    'a second tap while the first is being saved',
    'TTss',
    ['on', 'off', 'off', 'off'],
    ['SHORTLIST', 'SHORTLIST REMOVED'],
    0,
  ],
  [
    'a second tap that is not saved',
    'TTsf',
    ['on', 'off', 'off', 'on'],
    ['SHORTLIST', 'SHORTLIST REMOVED'],
    1,
  ],
  ['a third tap back to what is being saved', 'TTTs', ['on', 'off', 'on', 'on'], ['SHORTLIST'], 0],
  [
    'a second tap after a first that may have been saved',
    'TTfs',
    ['on', 'off', 'off', 'off'],
    ['SHORTLIST', 'SHORTLIST REMOVED'],
    0,
  ],
])('%s', async (_, steps, hearts, activities, toasts) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const requests: { activity_name: string }[] = [];
  const responses: Subject<unknown>[] = [];
  const show = vi.fn();
  const post = (_url: string, body: { activity_name: string }) => {
    requests.push(body);
    responses.push(new Subject());
    return responses.at(-1);
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpClient, useValue: { post } },
      { provide: GetUDIDService, useValue: { snakeIds: () => ({}) } },
      { provide: Labels, useValue: { text: String } },
      { provide: Toasts, useValue: { show } },
    ],
  });
  const shortlist = TestBed.inject(Shortlist);
  // With `isShortList` false the heart starts off, and only a wish or a saved state can turn it
  // on.
  const isOn = () => shortlist.has({ ...COURSE, isShortList: false });

  const shown: string[] = [];
  for (const step of steps) {
    if (step === 'T') void shortlist.set(COURSE, LIST, !isOn());
    else {
      const response = responses.shift();
      if (step === 's') response?.next({ status: 'saved' });
      else response?.error(new HttpErrorResponse({ status: 500 }));
      await settled();
    }
    // Read before waiting, because a tap has to change the heart synchronously. In TTTs the third
    // tap finds its state already saved by the first request, so nothing more is posted.
    shown.push(isOn() ? 'on' : 'off');
    await settled();
  }
  expect(shown).toEqual(hearts);
  expect(requests.map(({ activity_name }) => activity_name)).toEqual(activities);
  expect(show).toHaveBeenCalledTimes(toasts);
});
