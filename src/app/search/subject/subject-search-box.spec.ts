import { TestBed } from '@angular/core/testing';
import { SearchService } from '@app/core/api/search/search.service';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { of } from 'rxjs';
import { SubjectSearchBox } from './subject-search-box';

function setUp() {
  TestBed.configureTestingModule({
    providers: [
      { provide: SearchService, useValue: { doAutocompleteSearch: () => of({}) } },
      { provide: GetUDIDService, useValue: { snakeIds: () => ({}) } },
      { provide: AnalyticsService, useValue: { track: vi.fn() } },
    ],
  });
  const searched: (string | undefined)[] = [];
  const box = TestBed.runInInjectionContext(
    () => new SubjectSearchBox('start', (commands) => searched.push(commands.at(-1))),
  );
  return { box, searched };
}

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it.each<[string, (box: SubjectSearchBox) => void, string[]]>([
  ['nothing else happens', () => undefined, ['law']],
  ['the page is left', (box) => box.cancel(), []],
  [
    'a subject is picked',
    (box) => box.open({ kind: 'courses', id: 'S5', title: 'Business Law' }),
    ['Business Law'],
  ],
])('ends a waiting search key correctly when %s', async (_, meanwhile, expected) => {
  const { box, searched } = setUp();
  box.state.type('law');
  box.keyboardSearch();
  await vi.advanceTimersByTimeAsync(600);
  meanwhile(box);
  await vi.advanceTimersByTimeAsync(2000);
  expect(searched).toEqual(expected);
});

it('lets the button search for two characters as soon as they are typed', () => {
  const { box, searched } = setUp();
  box.state.type('IT');
  expect(box.canSearch()).toBe(true);
  box.searchTypedText();
  expect(searched).toEqual(['IT']);
});
