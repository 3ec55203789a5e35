/*
 * Feeds four responses in turn to one `DynamicStylesService` through Angular's HTTP testing
 * backend, and after each one checks which style elements the document holds.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { DynamicStylesService } from './dynamic-styles.service';

it('keeps one style sheet, from the last response that has styles', async () => {
  // Kept quiet and counted: only the null response makes `refresh` throw inside, hence the single
  // call expected at the end.
  const warning = vi.spyOn(console, 'warn').mockReturnValue();
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  const service = TestBed.inject(DynamicStylesService);
  const requests = TestBed.inject(HttpTestingController);
  const general = (style: string) => ({ style_type: 'GENERAL', style });

  // The order matters, because each case starts from the sheet the previous one left: `{}` and
  // null keep 'a {}', and the empty list clears it.
  const cases: [answer: object | null, expected: string][] = [
    [{ css: [{ style_type: 'COURSE', style: 'b {}' }, general('a {}'), general('i {}')] }, 'a {}'],
    [{}, 'a {}'],
    [null, 'a {}'],
    [{ css: [] }, ''],
  ];
  for (const [answer, expected] of cases) {
    // Not awaited yet: the promise settles only after the flush below.
    const refreshing = service.refresh();
    requests.expectOne((request) => request.url.endsWith('/dynamic-css/style')).flush(answer);
    await refreshing;
    // Selecting all matches, not just the first, is what would reveal a duplicate element.
    const sheets = [...document.querySelectorAll('style#dynamic-style')];
    expect(sheets.map((sheet) => sheet.textContent)).toEqual([expected]);
  }
  expect(warning).toHaveBeenCalledTimes(1);
});
