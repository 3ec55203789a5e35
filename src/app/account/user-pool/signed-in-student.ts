import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { dropForeignStudentId } from '@app/core/student/identity/student-id';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import type { PoolUser } from '@app/platform/identity/identity-client';

export interface Account {
  email: string;
  /** The user pool's id of the account. */
  sub: string;
}

/** The steps after every user pool sign-in, from any screen. */
@Injectable({ providedIn: 'root' })
export class SignedInStudent {
  private readonly storage = inject(KeyValueStorage);
  private readonly analytics = inject(AnalyticsService);

  /** Stores the signed-in user, and drops the id of a previous student. */
  async keep({ attributes }: PoolUser): Promise<Account> {
    const { sub = '' } = attributes;
    const email = attributes['email']?.toLowerCase() ?? '';
    await this.storage.set('refreshToken', 'signed-in');
    dropForeignStudentId(email);
    local.set('cognito_uuid', sub);
    local.set('displayUid', email);
    return { email, sub };
  }

  /** Records a sign-in by password: the profile then offers to change it. */
  async keepPasswordLogin(): Promise<void> {
    await this.storage.set('loginType', 'email');
    local.set('isPassowrdLogin', 'true');
  }

  /** Loads the student's flags, and identifies the student to the push service. */
  introduce(email: string): void {
    void this.analytics.getFunctionalUserAttributes();
    this.analytics.xtremePushTag('user.email', email);
  }
}
