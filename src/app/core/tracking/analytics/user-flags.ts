import { inject, Injectable, signal } from '@angular/core';
import { PushMessages } from '@app/platform/push-messages';
import type { FunctionalUserAttributes } from '@wire/user-flags';
import { today } from '../../base/dates/calendar-day';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import { local } from '../../base/storage/text-store';
import { isBlankOrNull } from '../../base/validation/blank';
import { qualificationCountry } from '../../student/preferences/qualification-country';

/** Stores the student's feature flags where the tab bar, the menu and the screens read them. */
@Injectable({ providedIn: 'root' })
export class UserFlags {
  private readonly storage = inject(KeyValueStorage);
  private readonly push = inject(PushMessages);

  /** Whether the student can apply in the app, "Y" or "N". Blank until the first response after a sign-in. */
  readonly samEnabledCountry = signal(local.get('samEnabledCountry'));

  noteDay(now: Date): void {
    local.set('loggedInTime', today(now));
  }

  async store(answer: FunctionalUserAttributes | ''): Promise<void> {
    local.set('isDocumentUploadedAlready', answer ? answer.isDocumentUploadedAlready : undefined);
    if (isBlankOrNull(answer)) return;
    await this.storage.set('zipwayAttributes', {
      qualificationStatus: answer.qualificationStatus,
      courseCountNotChangedForLongTime: answer.courseCountNotChangedForLongTime,
      totalOipMatchApiTry: answer.totalOipMatchApiTry,
      oipMatchMeInitialRecordsPerPage: answer.oipMatchMeInitialRecordsPerPage,
      initialWaitTime: answer.initialWaitTime,
      intervalTimer: answer.intervalTimer,
    });
    local.set('completionStatus', answer.completionStatus);
    local.set('uvoWebsiteUrl', answer.uvoWebsiteUrl);
    local.set('tanvoWebsiteUrl', answer.tanvoWebsiteUrl);
    local.set('playStoreUrl', answer.playStoreUrl);
    local.set('appleStoreUrl', answer.appleStoreUrl);
    local.set('pg_backlog_live', answer.pg_backlog_live);
    local.set('auto_bg_push', answer.auto_bg_push);
    local.set('email_verification', answer.email_verification);
    if (answer.oipEnabledCountry) {
      const country = await this.studentCountry();
      const enabled = answer.oipEnabledCountry.some(({ nationalityCode }) => nationalityCode === country);
      local.set('oipCountryEnabled', enabled ? 'Y' : 'N');
      await this.storage.set('oipEnabledCountry', answer.oipEnabledCountry);
    }
    local.set('samEnabledCountry', answer.samEnabledCountry);
    this.samEnabledCountry.set(local.get('samEnabledCountry'));
    local.set('showUVORewards', JSON.stringify(answer.showUVORewards));
    if (isBlankOrNull(answer.hasOrlixAppLead)) local.remove('hasOrlixAppLead');
    else local.set('hasOrlixAppLead', answer.hasOrlixAppLead);
    this.tag('user.appLoggedInDate', local.get('loggedInTime'));
    this.tag('user.hasLead', answer.hasOrlixAppLead);
    this.tag('user.leadQualificationStatus', answer.qualificationStatus);
    this.tag('user.uvoOffice', answer.officeName);
    this.tag('user.isContactable', answer.contactable);
    this.tag('user.hasApplication', answer.hasApplications);
    if (answer.tapTcAcceptance === 'yes') local.set('showP2pChatLeadPopup', 'true');
  }

  /**
   * No qualification country is stored right after a sign-in, or for a student who never named one. The home page
   * writes `oipCountryEnabled` too, so both use the same fallback: otherwise the Tivrel tab comes and goes.
   */
  private async studentCountry(): Promise<string> {
    const named = local.get('preOipCountryCode');
    return isBlankOrNull(named) ? (await qualificationCountry(this.storage)).issuedCountry_id : named;
  }

  private tag(name: string, value: string | null | undefined): void {
    if (!isBlankOrNull(value)) this.push.hitTag(name, value);
  }
}
