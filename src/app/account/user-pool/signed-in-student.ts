import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { keepEmail, keepStudentId } from '@app/core/student/identity/student-id';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import type { PoolUser } from '@app/platform/identity/identity-client';

/** The steps after every user pool sign-in, from any screen. */
@Injectable({ providedIn: 'root' })
export class SignedInStudent {
  private readonly storage = inject(KeyValueStorage);
  private readonly analytics = inject(AnalyticsService);

  /**
   * Stores all ids at once. From then on the guards count the student as signed in, so every page that they open has to
   * find a student record.
   */
  async keep({ attributes }: PoolUser, studentId?: string): Promise<void> {
    const email = attributes['email']?.toLowerCase() ?? '';
    keepEmail(email);
    local.set('cognito_uuid', attributes['sub'] ?? '');
    if (studentId) {
      keepStudentId(studentId, email);
      this.analytics.xtrempushSetUser(studentId);
      this.analytics.uxCamUserProperty('student_uuid', studentId);
    }
    await this.storage.set('refreshToken', 'signed-in');
  }

  /** Records a sign-in by password: the profile then offers to change it. */
  async keepPasswordLogin(): Promise<void> {
    await this.storage.set('loginType', 'email');
    local.set('isPassowrdLogin', 'true');
  }

  /** Loads the student's flags, and identifies the student to the push service. */
  introduce(): void {
    void this.analytics.refreshFlags();
    this.analytics.xtremePushTag('user.email', local.get('displayUid') ?? '');
  }
}
