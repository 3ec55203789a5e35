/*
 * Feeds the polling a scripted list of answers under fake timers. Each case checks the single
 * outcome, that it arrives on time, and that no request follows it.
 */
import { HttpErrorResponse } from '@angular/common/http';
import type { AiExtractionResult } from '@wire/documents';
import { of, throwError } from 'rxjs';
import { type Extraction, pollExtraction } from './extraction';

const passport = { last_name: { value: 'Nair' } };
/**
 * The same object is repeated, which is fine as long as nothing changes it.
 */
const waiting = (count: number) =>
  Array<AiExtractionResult>(count).fill({ ai_extraction_status: 'Extraction Initiated' });
const success = { ai_extraction_status: 'Extraction Success', aiTextExtract: passport };
const EMPTY_FORM: Extraction = { kind: 'form' };

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

// Fourteen waiting answers and a success make fifteen requests, the most that are sent. With
// fifteen waiting answers the polling gives up and leaves an empty form.
it.each<[string, (AiExtractionResult | null | 'error')[], Extraction]>([
  ['success at the last attempt', [...waiting(14), success], { kind: 'form', passport }],
  ['no end of waiting', waiting(15), EMPTY_FORM],
  [
    'a failure, whatever else it says',
    [{ ai_extraction_status: 'Failed', user_data_confirmed: 'YES' }],
    EMPTY_FORM,
  ],
  ['no extracted field', [{ ...success, aiTextExtract: {} }], EMPTY_FORM],
  ['an empty answer', [null], EMPTY_FORM],
  ['a failed request', [...waiting(1), 'error'], EMPTY_FORM],
  [
    'confirmed data',
    [{ ...success, user_data_confirmed: 'YES', document_reviewed: 'YES' }],
    { kind: 'received' },
  ],
  ['a reviewed document', [{ document_reviewed: 'YES' }], { kind: 'submitted' }],
])('ends after %s', (_, answers, expected) => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  const outcomes: Extraction[] = [];
  let requests = 0;
  pollExtraction(() => {
    // Requests beyond the script get null, and the count at the end would reveal them.
    const answer = answers[requests++] ?? null;
    return answer === 'error' ? throwError(() => new HttpErrorResponse({ status: 500 })) : of(answer);
  }).subscribe((outcome) => outcomes.push(outcome));

  // The first request goes out at once, so n answers take n - 1 pauses: 35,000 ms for fifteen.
  vi.advanceTimersByTime((answers.length - 1) * 2500);
  expect(outcomes).toEqual([expected]);
  // Lets any timer that is left fire, so that a surplus request would be counted.
  vi.runAllTimers();
  expect(requests).toBe(answers.length);
});
