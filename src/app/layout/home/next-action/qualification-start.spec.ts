import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { OipService } from '@app/core/api/offers/oip.service';
import { degreeTemplate, undergraduateTemplate } from '@app/core/student/qualifications/templates';
import { local } from '@app/core/base/storage/text-store';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { KeyValueStore } from '@app/platform/key-value-store';
import { type Observable, of, throwError } from 'rxjs';
import { QualificationStart } from './qualification-start';

async function prepare(answer: Observable<object>, stored: Record<string, string> = {}): Promise<void> {
  const store = new Map(Object.entries(stored));
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      { provide: OipService, useValue: { getOipJson: () => answer } },
      { provide: KeyValueStore, useValue: store },
    ],
  });
  await TestBed.inject(QualificationStart).prepare();
}

it.each([
  ['Undergraduate', undergraduateTemplate()],
  ['Postgraduate', degreeTemplate()],
  ['Foundation', null],
])('starts a student of level %s with the answers that fit it', async (level, expected) => {
  local.set('studyLevel', level);
  await prepare(of({}));
  expect(local.readJson('formInpayjson')).toEqual(expected);
});

it('falls back to the student’s location for the qualification country when the requests fail', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const answers = JSON.stringify({ eventSource: 'kept' });
  local.set('formInpayjson', answers);
  const offline = throwError(() => new ExpectedFailure('offline'));
  await prepare(offline, { countryCode: 'KE', siteId: 'Kenya' });
  expect([local.get('preOipCountryCode'), local.get('preOipCountryName')]).toEqual(['KE', 'Kenya']);
  expect(local.get('formInpayjson')).toBe(answers);
});
