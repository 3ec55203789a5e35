import { TestBed } from '@angular/core/testing';
import { AppLogTrackService } from '@app/core/base/diagnostics/app-log-track.service';
import { IdentityClient } from '@app/platform/identity/identity-client';
import type { OipFormQuestion } from '@wire/offers';
import { expect, it } from 'vitest';
import { ContactForm } from '../contact/contact-form';
import { detailFields } from './closing-fields';
import { detailsBody } from './offer-lead';

const select = (mappingField: string, answers: string, option_value: string, option_desc: string) =>
  ({
    mappingField,
    answers,
    displayFormat: { value: 'SELECT_BOX' },
    options: [{ option_value, option_desc }],
  }) as OipFormQuestion;

const HEARD_FROM = select('howDidYouHear', '', '3', 'A friend');
const COUNTRY = select('preferredCountryCode', 'CA', 'CA', 'Canada');

function bodyOf(questions: OipFormQuestion[]) {
  TestBed.configureTestingModule({
    providers: [AppLogTrackService, IdentityClient].map((provide) => ({ provide, useValue: {} })),
  });
  const form = TestBed.runInInjectionContext(() => new ContactForm());
  const fields = detailFields(questions, 'IN', 'asha@example.com');
  form.build(fields);
  return detailsBody({
    form,
    fields,
    template: { businessProcessMessage: { messageBody: {} } },
    course: { courseName: 'MSc Finance', institutionName: 'Northern University' },
    plan: { country: 'GB', level: 'Postgraduate', startDate: 'Jan 2027' },
    intake: { id: 'O1001-2', description: 'Sep 2027' },
    student: { id: 'S1', email: 'asha@example.com' },
    geoCountry: 'IN',
    siteId: 'india',
    termsVersion: '3',
    correlationId: 'K1',
    head: {},
    body: {},
  });
}

it('names the app as the source even when the options lack it', () =>
  expect(bodyOf([HEARD_FROM])).toMatchObject({
    student: { studentAdditionalInfo: { howDidYouHear: 'Doraz Izedud Ezi' } },
    businessProcessMessage: { messageBody: { howDidYouHear: '20' } },
  }));

it.each([
  ['the answer when its question comes last', [HEARD_FROM, COUNTRY], 'CA'],
  ['that of the course otherwise', [COUNTRY, HEARD_FROM], 'GB'],
])('sends as the study country %s', (_, questions, country) =>
  expect(bodyOf(questions)).toMatchObject({
    student: { studentAdditionalInfo: { preferredCountryCode: country } },
    businessProcessMessage: { messageBody: { iWouldLikeToStudyIn: country } },
  }),
);
