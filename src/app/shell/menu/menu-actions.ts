import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { englishTestAppLink } from '@app/core/tracking/attribution/adjust-tokens';
import { webUrl } from '@app/core/base/links/external-links';
import { Popups } from '@app/core/base/overlay/popups';
import { local } from '@app/core/base/storage/text-store';
import { UiUtilService } from '@app/core/ui-util.service';
import { paths } from '@app/core/base/routing/paths';
import { DeviceInformation } from '@app/platform/device-information';
import { InAppBrowser } from '@app/platform/in-app-browser';
import { LogoutPopupComponent } from './logout-popup.component';
import { menuRow, type MenuTask, settingsReports } from './menu-rows';

/** What the entries of the side menu do. */
@Injectable({ providedIn: 'root' })
export class MenuActions {
  private readonly analytics = inject(AnalyticsService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly popups = inject(Popups);
  private readonly router = inject(Router);
  private readonly device = inject(DeviceInformation);
  private readonly browser = inject(InAppBrowser);

  private readonly tasks: Record<MenuTask, () => void> = {
    review: () => this.openStore(),
    settings: () => this.openSettings(),
    website: () => this.openOutside(local.get('uvoWebsiteUrl')),
    'english-test': () => this.openOutside(englishTestAppLink),
    invite: () => void this.analytics.referaFriend(),
    'log-out': () => void this.askToLogOut(),
    'share-shortlist': () => this.uiUtil.setVisibleTabActive('short-list'),
    documents: () => void this.openDocuments(),
  };

  /** Acts on an entry by the name that the layout gives it. */
  run(name: string): void {
    // Ends the detour from the rewards page to the phone number form.
    local.set('updateClicked', false);
    const row = menuRow(name);
    if (!row) return;
    row.prepare?.();
    for (const report of row.reports ?? []) this.analytics.track(report);
    if (row.task) this.tasks[row.task]();
    if (row.path) void this.router.navigate([row.path], { queryParams: row.queryParams });
  }

  openSettings(): void {
    for (const report of settingsReports) this.analytics.track(report);
    void this.router.navigate([paths.profile], { queryParams: { tabToLoad: 'manage_accounts' } });
  }

  private async openDocuments(): Promise<void> {
    if (local.get('hasOrlixAppLead') === 'N') {
      await this.router.navigateByUrl(paths.profileWithoutLead);
      return;
    }
    await this.uiUtil.navigateToProfilePage();
  }

  private async askToLogOut(): Promise<void> {
    await this.popups.showModal(LogoutPopupComponent, {
      label: 'Log out',
      cssClass: ['appLogoutModal', 'uvo-popup'],
      backdropDismiss: false,
    });
  }

  private openStore(): void {
    const { platform } = this.device.facts;
    if (platform) this.openOutside(local.get(this.device.isAndroid ? 'playStoreUrl' : 'appleStoreUrl'));
  }

  /** The URLs come from the backend, so only web URLs are opened. */
  private openOutside(url: string | null): void {
    const web = webUrl(url ?? '');
    if (web) this.browser.openOutside(web);
  }
}
