import { TestBed } from '@angular/core/testing';
import { OipService } from '@app/core/offers/oip.service';
import { degreeTemplate, undergraduateTemplate } from '@app/core/qualifications/templates';
import { KeyValueStorage } from '@app/core/storage/key-value-storage';
import { local } from '@app/core/storage/text-store';
import { provideHttpClient } from '@angular/common/http';
import { type Observable, of, throwError } from 'rxjs';
import { QualificationStart } from './qualification-start';

async function prepare(answer: Observable<object>): Promise<void> {
  const oipService = { getOipJson: () => answer };
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), { provide: OipService, useValue: oipService }],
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

it('takes the student’s home for the country of the qualification when nothing can be asked', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const answers = JSON.stringify({ eventSource: 'kept' });
  local.set('formInpayjson', answers);
  const storage = TestBed.inject(KeyValueStorage);
  await storage.set('countryCode', 'KE');
  await storage.set('siteId', 'Kenya');
  TestBed.resetTestingModule();
  await prepare(throwError(() => new Error('offline')));
  expect([local.get('preOipCountryCode'), local.get('preOipCountryName')]).toEqual(['KE', 'Kenya']);
  expect(local.get('formInpayjson')).toBe(answers);
});
