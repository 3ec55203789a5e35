import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Popups } from '../../base/overlay/popups';
import { SignUpService } from './sign-up.service';

const consent = { notificationFlag: 'no', termsFlag: 'yes', termsVersion: '5.0' } as const;

function setUp() {
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideHttpClientTesting(), { provide: Popups, useValue: {} }],
  });
  return { service: TestBed.inject(SignUpService), http: TestBed.inject(HttpTestingController) };
}

/** The next request to a path, once it has been sent. */
const next = (http: HttpTestingController, method: string, path: string) =>
  vi.waitFor(() => http.expectOne((request) => request.method === method && request.url.includes(path)));

it('finds the record of a known student', async () => {
  const { service, http } = setUp();
  const found = service.getCustomerBFF('a+1@example.com', '', 'sub', consent);
  const check = await next(http, 'GET', '/find-user-by-email-id?email=a%2B1%40example.com');
  check.flush({ email_exists: true });
  (await next(http, 'GET', '/get-user-id-by-email')).flush({ studentUUID: 'S1' });
  await expect(found).resolves.toBe('S1');
});

it('creates the record of a new student with what was agreed to', async () => {
  const { service, http } = setUp();
  const found = service.getCustomerBFF('a@example.com', '+91 98', 'sub', consent);
  (await next(http, 'GET', '/find-user-by-email-id')).flush({ email_exists: false });
  const creation = await next(http, 'POST', '/students');
  expect(creation.request.body).toMatchObject({
    studentBaseInfo: { cognitoIdentityID: ['sub'], primaryMobileNumber: '+91 98' },
    studyRelatedUvoInfo: { termsAndConditionsAcceptance: 'yes', termsAndConditionVersion: '5.0' },
    marketingAcceptance: { acceptEmails: 'no', acceptSms: 'no', acceptPhoneCalls: 'no' },
  });
  creation.flush({ studentUuid: 'S2' });
  await expect(found).resolves.toBe('S2');
});

it('saves the study country into the parts that the answers have', () => {
  const { service, http } = setUp();
  const ids = {
    correlation_id: 'X',
    student_uuid: 'S1',
    email: 'a@b.c',
    device_uuid: ' ',
    cognito_uuid: 'C',
  };
  const issued = { issuedCountry: [{ issuedCountry_id: 'GW', issuedCountry_name: 'Guinea-Bissau' }] };
  const answers = {
    oipAcademicQualifications: { id: '', studyCountry: '', qualificationType: 'A level' },
    oipEnglishLanguageProficiencyTestResults: { id: '' },
  };
  service.sendStudyCountry(ids, issued, answers).subscribe();
  const { body } = http.expectOne((request) => request.url.endsWith('/oip-submit-form')).request;
  expect(body).toEqual({
    student_uuid: 'S1',
    email: 'a@b.c',
    device_uuid: ' ',
    cognito_uuid: 'C',
    action: 'SINGLE_FIELD_SAVE',
    request_body: {
      oipAcademicQualifications: {
        id: 'S1',
        studyCountry: 'GW-Guinea-Bissau',
        qualificationType: 'A level',
      },
      oipEnglishLanguageProficiencyTestResults: { id: 'S1' },
    },
    form_type: 'ONBOARDING',
    correlation_id: null,
  });
  expect(() => service.sendStudyCountry(ids, issued, {})).toThrow();
});
