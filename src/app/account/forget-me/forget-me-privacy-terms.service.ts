import { inject, Injectable } from '@angular/core';
import { HttpBaseService } from '@app/core/base/http/http-base.service';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { local } from '@app/core/base/storage/text-store';
import { orEmpty } from '@app/core/base/validation/blank';
import type {
  DeletionCodeAnswer,
  DeletionTermsAcceptance,
  DeletionTermsStatus,
} from '@wire/account-deletion';
import type { SnakeIds } from '@wire/identity';
import type { Observable } from 'rxjs';

/** The backend's operations for an account that is to be deleted. */
@Injectable({ providedIn: 'root' })
export class ForgetMeprivacyTermsService extends HttpBaseService {
  private readonly getUDIDService = inject(GetUDIDService);

  forgetMeLatestTermsPrivacyPolicyAPI(): Observable<DeletionTermsStatus | null> {
    return this.get(
      this.apiEndpoint.forgetMeLatestPolicyEndPoint(this.getUDIDService.getUuids()),
      this.options,
    );
  }

  /** Mails the student a code. The response contains it too, for the app to compare. */
  generateOTPEndPoint(): Observable<DeletionCodeAnswer | null> {
    const firstName = orEmpty(local.get('UserFirstName'));
    const values = { ...this.getUDIDService.getUuids(), firstName };
    return this.get(this.apiEndpoint.generateOTPEndPoint(values), this.options);
  }

  /** Requests the deletion by accepting its terms. */
  updateTermsAndConditions(acceptance: DeletionTermsAcceptance): Observable<unknown> {
    return this.put(this.apiEndpoint.forgetMeUpdateTCEndpoint(), acceptance, this.options);
  }

  /** Triggers the confirmation e-mail. */
  emailTrigger(ids: SnakeIds): Observable<unknown> {
    return this.post(this.apiEndpoint.forgetMeEmailTrigger(), ids, this.options);
  }
}
