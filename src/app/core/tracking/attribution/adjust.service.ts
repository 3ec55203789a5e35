import { inject, Injectable, Injector } from '@angular/core';
import { Router } from '@angular/router';
import { Attribution } from '@app/platform/attribution';
import { DeepLinks } from '@app/platform/deep-links';
import { DeviceInformation } from '@app/platform/device-information';
import type { Subscription } from 'rxjs';
import { BaseService } from '../../base/configuration/base.service';
import { isSignedIn } from '../../student/identity/signed-in';
import type { ShareOptions } from '../../flows/sharing/page-sharing';
import { Popups } from '../../base/overlay/popups';
import { local } from '../../base/storage/text-store';
import { isBlankOrNull } from '../../base/validation/blank';
import { routeOfLink } from './link-route';
import { paths } from '../../base/routing/paths';

/** The SDK takes no push token before it has started. */
const SDK_START_DELAY_MS = 300;

/** Attribution: which links bring students to the app, and which page such a link opens. */
@Injectable({ providedIn: 'root' })
export class AdjustService {
  private readonly attribution = inject(Attribution);
  private readonly deepLinks = inject(DeepLinks);
  private readonly device = inject(DeviceInformation);
  private readonly baseService = inject(BaseService);
  private readonly router = inject(Router);
  private readonly popups = inject(Popups);
  private readonly injector = inject(Injector);
  private links?: Subscription;

  isBrowser(): boolean {
    return this.device.isBrowser;
  }

  integrateAdjust(): void {
    if (this.isBrowser()) return;
    this.attribution.start(this.baseService.adjustSDKToken, this.baseService.production);
    this.pushIntegration();
  }

  pushIntegration(): void {
    if (!this.device.isAndroid) return;
    setTimeout(() => {
      const token = local.get('FCMTokenValue');
      if (!isBlankOrNull(token)) this.attribution.setPushToken(token);
    }, SDK_START_DELAY_MS);
  }

  adjustEventTracking(eventToken: string): void {
    this.attribution.trackEvent(eventToken);
  }

  /** Follows the links that open the app. Further calls change nothing. */
  setupDeepLink(): void {
    if (this.isBrowser()) return;
    this.links ??= this.deepLinks.opened$.subscribe((link) => this.follow(link));
  }

  /** After a sign-in: opens the page of a pending deep link, else the home page. */
  async homeNavigation(): Promise<void> {
    const waiting = local.get('adjustURL');
    await this.router.navigateByUrl(isBlankOrNull(waiting) ? paths.home : waiting);
  }

  /** Offers the share sheet with a page of the app. Resolves once the sheet has closed. */
  async shareData(options: ShareOptions): Promise<void> {
    const { PageSharing } = await import('../../flows/sharing/page-sharing');
    await this.injector.get(PageSharing).share(options);
  }

  /** A key that occurs more than once has the list of its values. */
  convertStringtoParams(query: string): Record<string, string | string[]> {
    const params = new URLSearchParams(query);
    const valuesOf = (key: string) => {
      const [first = '', ...more] = params.getAll(key);
      return more.length ? [first, ...more] : first;
    };
    return Object.fromEntries([...params.keys()].map((key) => [key, valuesOf(key)]));
  }

  private follow(link: string): void {
    local.set('isDeepLink', true);
    const route = routeOfLink(link, this.device.isAndroid);
    if (!route) return;
    if (isSignedIn()) void this.show(route);
    else local.set('adjustURL', route);
  }

  /** Popups that were open when the student left the app would cover the page. */
  private async show(route: string): Promise<void> {
    await this.popups.closeAll();
    await this.router.navigateByUrl(route);
  }
}
