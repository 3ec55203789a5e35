import { inject, Injectable } from '@angular/core';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type { ClickStreamIdentity } from '@wire/click-stream';
import type {
  EmailExistsAnswer,
  ExistingCustomerAnswer,
  MarketingOptOut,
  StudentCreatedAnswer,
  StudentEmailAnswer,
  StudentIdAnswer,
  StudentLoginUpdate,
  StudentLookupResult,
  StudentRegistration,
} from '@wire/account';
import type { SnakeIds } from '@wire/identity';
import type { OipSubmitRequest, OipSubmitResponse } from '@wire/offers';
import type { UserPreferencesAnswer } from '@wire/preferences';
import type { OipQualificationRecord } from '@wire/qualifications';
import type { Observable } from 'rxjs';
import { HttpBaseService } from '../../base/http/http-base.service';
import { GetUDIDService, type IdentityBlock } from '../../student/identity/get-udid.service';
import { RecordRequests } from '../../student/qualifications/record-requests';
import { Popups } from '../../base/overlay/popups';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import type { KeyValues } from '../../base/storage/keys';
import { session } from '../../base/storage/text-store';
import { isBlankOrNull } from '../../base/validation/blank';
import type { SocialConsent } from '../../flows/consent/social-signin-privacy.component';
import { type SignUpConsent, studentRegistration } from './student-registration';
import { answerOf } from '../../base/http/answer-of';
import { reportFailure } from '../../base/diagnostics/report-failure';

/** The backend's account operations. */
@Injectable({ providedIn: 'root' })
export class SignUpService extends HttpBaseService {
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly popups = inject(Popups);
  private readonly storage = inject(KeyValueStorage);
  private readonly recordRequests = inject(RecordRequests);

  /** Is this e-mail a known student's, and is that account being deleted? */
  checkUserInCp(email: string): Promise<StudentLookupResult | null> {
    const url = this.apiEndpoint.checkUserInCPEndPoint({ ...this.getUDIDService.getUuids(), email });
    return answerOf(this.get<StudentLookupResult | null>(url, this.options));
  }

  checkExistingBFF(email: string): Observable<EmailExistsAnswer> {
    return this.get(this.withEveryField(this.apiEndpoint.checkExistsBFFEndPoint(), { email }), this.options);
  }

  /** Does the company's older customer system know this e-mail? */
  getExistingCustomer(login: string, mobileID: string | null): Observable<ExistingCustomerAnswer> {
    return this.post(this.apiEndpoint.getExistingCustomerEndpoint(), { login, mobileID }, this.options);
  }

  sendResetPasswordRequest(resetBy: string, login: string, mobileID: string | null): Observable<unknown> {
    return this.post(
      this.apiEndpoint.resetPasswordRequestEndpoint(),
      { login, resetBy, mobileID },
      this.options,
    );
  }

  validateOTPRequest(login: string, otp: string, mobileID: string | null): Observable<unknown> {
    return this.post(this.apiEndpoint.validateOTPEndpoint(), { login, otp, mobileID }, this.options);
  }

  beforeLoginUdid(ids: SnakeIds): Promise<unknown> {
    return answerOf(this.get(this.apiEndpoint.beforeLoginUdidEndpoint(ids)));
  }

  getStudentUdid(
    email: string | null,
    cognitoUuid: string | null,
    deviceUuid: string | null,
    cpUuid: string,
  ): Observable<StudentIdAnswer> {
    const fields = { email, cognito_uuid: cognitoUuid, device_uuid: deviceUuid, cp_uuid: cpUuid };
    return this.get(this.withEveryField(this.apiEndpoint.studentUdidEndpoint(), fields), this.options);
  }

  getEmailByID({ student_uuid, cognito_uuid, device_uuid, email }: SnakeIds): Observable<StudentEmailAnswer> {
    const fields = { student_uuid, cognito_uuid, device_uuid, email };
    return this.get(this.withEveryField(this.apiEndpoint.studentLogBffEndPoint(), fields), this.options);
  }

  /** Creates the student record, or changes the marketing consent of an existing one. */
  studentLogBff(record: StudentRegistration | MarketingOptOut): Observable<StudentCreatedAnswer> {
    return this.post(this.apiEndpoint.studentLogBffEndPoint(), record, this.options);
  }

  studentLogUpdate(record: StudentLoginUpdate): Observable<unknown> {
    return this.post(this.apiEndpoint.studentBffUpdateEndPoint(), record, this.options);
  }

  getUserPreferences(ids: SnakeIds): Observable<UserPreferencesAnswer> {
    return this.get(this.apiEndpoint.getUserPreferencesEndPoint(ids), this.options);
  }

  updateXtrempushEmail(ids: IdentityBlock): Observable<unknown> {
    return this.post(this.apiEndpoint.updateXtrempushEmailEndPoint(), ids, this.options);
  }

  /** Finds or creates the record of a student who has just signed up. */
  async getCustomerBFF(
    email: string,
    mobile: string,
    cognitoId: string,
    consent: SignUpConsent,
  ): Promise<string> {
    const { email_exists } = await answerOf(this.checkExistingBFF(email));
    const { device_uuid } = this.getUDIDService.getUuids();
    const registration = { email, device_uuid, mobile, identities: [cognitoId], consent };
    const id = email_exists
      ? (await answerOf(this.getStudentUdid(email, cognitoId, device_uuid, ''))).studentUUID
      : (await answerOf(this.studentLogBff(studentRegistration(registration)))).studentUuid;
    if (isBlankOrNull(id)) throw new ExpectedFailure('The response has no student id');
    return id;
  }

  /** Asks for the consents that a social sign-up needs. Undefined when the student leaves without agreeing. */
  async socialSignInPrivacy(picsNeeded: boolean): Promise<SocialConsent | undefined> {
    const { SocialSigninPrivacyComponent } =
      await import('../../flows/consent/social-signin-privacy.component');
    return this.popups.openModal(SocialSigninPrivacyComponent, {
      label: 'Terms and Conditions',
      cssClass: picsNeeded ? ['custom-social-popup', 'social_pics'] : 'custom-social-popup',
      inputs: { picsNeeded, countryCode: await this.storage.get('countryCode') },
    });
  }

  /** Saves the country of the student's highest qualification as the first answer of the offer questionnaires. */
  sendStudyCountry(
    { student_uuid, email, device_uuid, cognito_uuid }: ClickStreamIdentity,
    { issuedCountry: [country] }: KeyValues['issuedCountry'],
    answers: OipQualificationRecord,
  ): Observable<OipSubmitResponse> {
    const {
      oipAcademicQualifications: academic,
      oipEnglishLanguageProficiencyTestResults: english,
      oipAdmissionTestDetails: admission,
    } = answers;
    if (!country || !academic || !english)
      throw new ExpectedFailure('No country, or no record to save it in');
    const studyCountry = `${country.issuedCountry_id}-${country.issuedCountry_name}`;
    const id = student_uuid;
    const request: OipSubmitRequest = {
      student_uuid,
      email,
      device_uuid,
      cognito_uuid,
      action: 'SINGLE_FIELD_SAVE',
      request_body: {
        ...answers,
        oipAcademicQualifications: { ...academic, id, studyCountry },
        oipEnglishLanguageProficiencyTestResults: { ...english, id },
        ...(admission && { oipAdmissionTestDetails: { ...admission, id } }),
      },
      form_type: 'ONBOARDING',
      correlation_id: session.get('correlation_id'),
    };
    return this.recordRequests.save(this.post(this.apiEndpoint.submitOipForm(), request, this.options));
  }

  /** Records a visit in the student's record. Not awaited: the next visit makes up for a failure. */
  updateStuentProfile(): void {
    const ids = this.getUDIDService.snakeIds();
    if ([ids.student_uuid, ids.cognito_uuid, ids.email].some(isBlankOrNull)) return;
    const visit = { mobileLastLoginDate: new Date().toISOString(), mobileAppDownloaded: true as const };
    this.studentLogUpdate({ ...ids, student_info: { student: { studentAdditionalInfo: visit } } }).subscribe({
      next: () => session.set('isLoggedIn', 'true'),
      error: (error: unknown) => reportFailure('Recording the visit', error),
    });
  }
}
