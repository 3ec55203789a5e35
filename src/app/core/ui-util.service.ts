import { inject, Injectable } from '@angular/core';
import { PageModules } from './component-data/page-modules';
import { type DatePickerOptions, datePickerOptions } from './dates/date-picker-options';
import { EventSubjects } from './events/event-subjects';
import { FirewallPopup } from './firewall/firewall-popup';
import { Labels } from './labels/labels';
import { ExternalLinks } from './links/external-links';
import { SharedOverlay } from './overlay/loading-overlay';
import { Popups } from './overlay/popups';
import { type ToastPosition, Toasts } from './overlay/toasts';
import { KeyValueStorage } from './storage/key-value-storage';

/**
 * What screens of every area need of the interface: one loading overlay, toasts, popups, the page layout and the
 * events of `EventSubjects`. A thin front: the work is done by the small services that it holds.
 */
@Injectable({ providedIn: 'root' })
export class UiUtilService extends EventSubjects {
  private readonly overlay = inject(SharedOverlay);
  private readonly toasts = inject(Toasts);
  private readonly popups = inject(Popups);
  private readonly labels = inject(Labels);
  private readonly firewallPopup = inject(FirewallPopup);
  private readonly pageModules = inject(PageModules);
  private readonly storage = inject(KeyValueStorage);
  private readonly externalLinks = inject(ExternalLinks);

  /** true while a popup wants the bell out of the way. */
  readonly belliconVisiblity = this.popups.belliconVisiblity;

  showLoader(type?: string): Promise<HTMLIonLoadingElement> {
    return this.overlay.show(type);
  }

  hideLoader(): Promise<void> {
    return this.overlay.hide();
  }

  showToast(message: string, position?: ToastPosition, cssClass?: string, duration?: number): Promise<void> {
    return this.toasts.show(message, position, cssClass, duration);
  }

  /** A text that is no label key is shown as it is. */
  showToastbyKey(key: string, position?: ToastPosition, cssClass?: string, duration = 5000): Promise<void> {
    return this.toasts.show(this.labels.text(key), position, cssClass, duration);
  }

  closePopUpMethod(): Promise<void> {
    return this.popups.closeTop();
  }

  /** Opens a web address over the app. A tap may come from anywhere in a text with links. */
  openingExternalLinks(link: string | Event): Promise<void> {
    return this.externalLinks.open(link);
  }

  getModuleData(...page: Parameters<PageModules['getModuleData']>): ReturnType<PageModules['getModuleData']> {
    return this.pageModules.getModuleData(...page);
  }

  /** Marks the tab to highlight; the tab bar looks at the next tap or tab change. */
  setVisibleTabActive(tabName: string): void {
    void this.storage.set('visibleTabName', tabName);
  }

  /** The choices of a date field. The first argument has no meaning any more; the bounds count from this year. */
  customDatePickerDropDowns(_: unknown, from?: number | null, to?: number | null): DatePickerOptions {
    return datePickerOptions(from ?? -30, to ?? 5);
  }

  async openRedShieldErrorPopUp(incidentId: string, pageName: string): Promise<void> {
    if (await this.popups.isModalOpen()) await this.popups.closeTop();
    await this.firewallPopup.open(incidentId, pageName);
  }
}
