import { inject, Injectable } from '@angular/core';
import type {
  MarketingOptOut,
  StudentCreatedAnswer,
  StudentEmailAnswer,
  StudentIdAnswer,
  StudentLoginUpdate,
  StudentLookupResult,
  StudentRegistration,
} from '@wire/account';
import type { SnakeIds } from '@wire/identity';
import type { UserPreferencesAnswer } from '@wire/preferences';
import { firstValueFrom, type Observable } from 'rxjs';
import { HttpBaseService } from '../http/http-base.service';
import { GetUDIDService, type IdentityBlock } from '../identity/get-udid.service';
import { session } from '../storage/text-store';
import { isBlankOrNull } from '../validation/blank';

/** The backend's account operations. */
@Injectable({ providedIn: 'root' })
export class SignUpService extends HttpBaseService {
  private readonly getUDIDService = inject(GetUDIDService);

  /** Is this address a known student's, and is that account being deleted? */
  checkUserInCp(email: string): Promise<StudentLookupResult | null> {
    const url = this.apiEndpoint.checkUserInCPEndPoint({ ...this.getUDIDService.getUuids(), email });
    return firstValueFrom(this.get<StudentLookupResult | null>(url, this.options));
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

  /** Notes a visit in the student's record. Nobody waits for it; a failed one is made up for by the next. */
  updateStuentProfile(): void {
    const ids = this.getUDIDService.snakeIds();
    if ([ids.student_uuid, ids.cognito_uuid, ids.email].some(isBlankOrNull)) return;
    const visit = { mobileLastLoginDate: new Date().toISOString(), mobileAppDownloaded: true as const };
    this.studentLogUpdate({ ...ids, student_info: { student: { studentAdditionalInfo: visit } } }).subscribe({
      next: () => session.set('isLoggedIn', 'true'),
      error: (error: unknown) => console.warn('The visit was not noted', error),
    });
  }
}
