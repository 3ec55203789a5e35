import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { SearchService } from '@app/core/api/search/search.service';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import type { AutocompleteAnswer } from '@wire/search';
import { Subject } from 'rxjs';
import { type SearchBoxSettings, SearchBoxState } from './search-box-state';

const subjects = (...names: string[]): AutocompleteAnswer => ({
  subjects: names.map((subjectName) => ({ subjectCode: subjectName, subjectName, courseCount: 1 })),
});

function setUp(settings: SearchBoxSettings = { search: 'omni' }) {
  const requests = new Map<string, Subject<AutocompleteAnswer>>();
  const ask = (text: string) => requests.set(text, new Subject()).get(text);
  TestBed.configureTestingModule({
    providers: [
      { provide: SearchService, useValue: { doOmniAutocompleteSearch: ask, doAutocompleteSearch: ask } },
      { provide: GetUDIDService, useValue: { snakeIds: () => ({}) } },
    ],
  });
  const box = TestBed.runInInjectionContext(() => new SearchBoxState(settings));
  return {
    box,
    requests,
    type: (text: string) => (box.type(text), vi.advanceTimersByTimeAsync(500)),
    answer: (text: string, answer: AutocompleteAnswer) => (
      requests.get(text)?.next(answer),
      vi.advanceTimersByTimeAsync(0)
    ),
    shown: () =>
      box.showsList() ? box.sections().flatMap(({ items }) => items.map(({ title }) => title)) : [],
  };
}

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it.each([
  ['la', false, 'searchPage.limitText'],
  ['!!!', false, 'searchPage.specialCharError'],
  ['   ', false, 'searchPage.specialCharError'],
  ['c++', true, null],
])('takes "%s": searched %s, message %s', async (text, isSearched, message) => {
  const { box, requests, type } = setUp();
  box.focus();
  await type(text);
  expect([requests.has(text), box.finishTyping(), box.message()]).toEqual([isSearched, isSearched, message]);
});

it('shows the length hint only from the second focus on', () => {
  const { box } = setUp();
  box.focus();
  expect(box.message()).toBeNull();
  box.blur();
  box.focus();
  expect(box.message()).toBe('searchPage.limitText');
});

it('asks only after a pause in typing, and never for a text that the page sets', async () => {
  const { box, requests, type } = setUp();
  box.type('dat');
  await vi.advanceTimersByTimeAsync(499);
  await type('data');
  box.show('Data Science');
  await vi.advanceTimersByTimeAsync(1000);
  expect([...requests.keys()]).toEqual(['data']);
});

it('drops a late response, also after the box was emptied', async () => {
  const { type, answer, shown } = setUp();
  await type('law');
  await type('data');
  await answer('data', subjects('Data Science'));
  await answer('law', subjects('Law'));
  expect(shown()).toEqual(['Data Science']);

  await type('nurs');
  await type('');
  await answer('nurs', subjects('Nursing'));
  expect(shown()).toEqual([]);
});

it.each([
  ['', 'law', true, null],
  ['!!!', 'law', true, null],
  ['law', '', false, 'searchPage.limitText'],
  ['law', '!!!', false, 'searchPage.specialCharError'],
])('after "%s", judges a search key right after "%s": %s', async (before, text, isAccepted, message) => {
  const { box, type } = setUp();
  box.focus();
  await type(before);
  box.type(text);
  expect([box.finishTyping(), box.searchText(), box.message()]).toEqual([isAccepted, text, message]);
});

it.each([
  ['omni', 3],
  ['subject', 4],
] as const)('lists, in the %s search, %i of four subjects', async (search, count) => {
  const { type, answer, shown } = setUp({ search });
  await type('law');
  await answer('law', subjects('A', 'B', 'C', 'D'));
  expect(shown()).toHaveLength(count);
});

it.each([
  [false, []],
  [true, ['Law']],
])('with keepsListOnFailure %s shows %j after a failure', async (keepsListOnFailure, expected) => {
  const { requests, type, answer, shown } = setUp({ search: 'omni', keepsListOnFailure });
  vi.spyOn(console, 'warn').mockReturnValue();
  await type('law');
  await answer('law', subjects('Law'));
  await type('laws');
  requests.get('laws')?.error(new HttpErrorResponse({ status: 500 }));
  await vi.advanceTimersByTimeAsync(0);
  expect(shown()).toEqual(expected);
});
