/*
 * Checks which source wins when saves and loads of shortlist states overlap. A subject stands in
 * for the response, so each test decides when a load starts, by subscribing, and when it answers.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { ShortlistStates } from './shortlist-states';

/**
 * The record lies several levels deep, because the states are searched for throughout the
 * response.
 */
const listed = (isShortList: boolean) => ({
  result: { module: { list: [{ uvoCourseId: 'C1', isShortList }] } },
});

/** Each letter is a step: L starts a load, a its response without the course, S saves the course. */
it.each([
  ['a load that started after the save wins', 'SLa', false],
  ['a load that started before the save loses', 'LSa', true],
  ['a load that answered before the save loses', 'LaS', true],
])('%s', (_, steps, expected) => {
  const states = TestBed.inject(ShortlistStates);
  const response = new Subject<unknown>();
  for (const step of steps) {
    if (step === 'L') states.readFrom(response).subscribe();
    else if (step === 'a') response.next(listed(false));
    else states.noteSaved('C1', true);
  }
  // In "SLa" the save is moment 1 and the load 2, so the load wins; in "LSa" the load is 1 and
  // loses to save 2.
  expect(states.get('C1')).toBe(expected);
});

it('keeps the newer of two loads that answer in the wrong order', () => {
  const states = TestBed.inject(ShortlistStates);
  const [older, newer] = [new Subject<unknown>(), new Subject<unknown>()];
  for (const response of [older, newer]) states.readFrom(response).subscribe();
  newer.next(listed(true));
  older.next(listed(false));
  expect(states.get('C1')).toBe(true);
});

it("gives a record without an id to the page's course", () => {
  const states = TestBed.inject(ShortlistStates);
  const response = new Subject<unknown>();
  states.readFrom(response, 'C7').subscribe();
  // The null must not stop the search, and no state may be filed under an empty id.
  response.next({ result: { header: { cta: { isShortList: true } } }, broken: null });
  expect([states.get('C7'), states.get('')]).toEqual([true, undefined]);
});
