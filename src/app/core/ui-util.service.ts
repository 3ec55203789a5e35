import { inject, Injectable, Injector, type Type } from '@angular/core';
import type { CourseFilterAnswer, CourseFilterSelection } from '@wire/course-filters';
import { PageModules } from './api/component-data/page-modules';
import { type ListIds, OmniCourses, type OmniSearch } from './api/courses/omni-courses';
import { type DatePickerOptions, datePickerOptions } from './base/dates/date-picker-options';
import { distance, wholeSecond } from './base/dates/time-spans';
import { EventSubjects } from './base/event-bus/event-subjects';
import { FirewallPopup } from './flows/firewall/firewall-popup';
import { Labels } from './base/labels/labels';
import type { DocumentsGate } from './flows/legal/documents-gate';
import { ExternalLinks } from './base/links/external-links';
import { SharedOverlay } from './base/overlay/loading-overlay';
import { Popups } from './base/overlay/popups';
import { LONG_TOAST_MS, type ToastPosition, Toasts } from './base/overlay/toasts';
import { KeyValueStorage } from './base/storage/key-value-storage';
import { local } from './base/storage/text-store';
import type { PhoneChange } from './flows/verification/phone-change';
import type { VideoChoice } from './flows/video/video-popup';

/**
 * Facade for the UI that every area needs: the loading overlay, toasts, popups, the page layout and the events of
 * `EventSubjects`. It only delegates to smaller services.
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
  private readonly omniCourses = inject(OmniCourses);
  private readonly injector = inject(Injector);

  /** true while a popup hides the bell. */
  readonly belliconVisiblity = this.popups.belliconVisiblity;

  constructor() {
    super();
    // Code in core/ injects `EventSubjects` itself, so both must hold the same subjects.
    Object.assign(this, inject(EventSubjects));
  }

  showLoader(type?: string): Promise<HTMLIonLoadingElement> {
    return this.overlay.show(type);
  }

  hideLoader(): Promise<void> {
    return this.overlay.hide();
  }

  showToast(
    message: string,
    position?: ToastPosition,
    cssClass?: string,
    durationMs?: number,
  ): Promise<void> {
    return this.toasts.show(message, position, cssClass, durationMs);
  }

  /** A string that is not a label key is shown unchanged. */
  showToastbyKey(
    key: string,
    position?: ToastPosition,
    cssClass?: string,
    durationMs = LONG_TOAST_MS,
  ): Promise<void> {
    return this.toasts.show(this.labels.text(key), position, cssClass, durationMs);
  }

  async closePopUpMethod(): Promise<void> {
    await this.popups.closeTop();
  }

  /** Opens a URL in the in-app browser. Also takes a click event from HTML with links. */
  openingExternalLinks(link: string | Event): Promise<void> {
    return this.externalLinks.open(link);
  }

  getModuleData(...page: Parameters<PageModules['getModuleData']>): ReturnType<PageModules['getModuleData']> {
    return this.pageModules.getModuleData(...page);
  }

  /** Marks the tab to highlight; the tab bar reads it at the next tap or tab change. */
  setVisibleTabActive(tabName: string): void {
    void this.storage.set('visibleTabName', tabName);
  }

  /** The omni search's courses and available filters. Rejects when the request fails. */
  async getFilteredCoursesCall(
    listIds: ListIds | null,
    pageNo: number,
    appliedFilters: CourseFilterSelection | null,
    search: OmniSearch,
  ): Promise<CourseFilterAnswer> {
    const request = await this.omniCourses.request(search, pageNo, appliedFilters, listIds);
    // A response without a body has no courses and no filters.
    return (await this.omniCourses.find(request)) ?? {};
  }

  // Lazily loaded, since few screens need them

  /** Resolves when the player has closed: with the percentage watched, or undefined after the Back button. */
  async showVideoPopUp(video: VideoChoice): Promise<number | undefined> {
    return (await this.load(async () => (await import('./flows/video/video-popup')).VideoPopup)).play(video);
  }

  /** Fetches and starts a newer web build. Rejects when that fails; `bgPushLoaderFlag` is for the caller to set. */
  async updateToNewFeatures(): Promise<'updatedSuccessfully'> {
    await (
      await this.load(async () => (await import('./flows/updates/feature-update')).FeatureUpdate)
    ).apply();
    return 'updatedSuccessfully';
  }

  /** Opens the student's documents, or the terms of their upload before them. */
  async navigateToProfilePage(): Promise<void> {
    await (await this.documentsGate()).enter();
  }

  /** Explains the in-app application. "detailPage": the course page goes on with it afterwards. */
  async openApplyPopup(pageType?: 'detailPage'): Promise<void> {
    const load = async () => (await import('./flows/application/apply-explainer')).ApplyExplainer;
    await (await this.load(load)).open(pageType);
  }

  openRedShieldErrorPopUp(incidentId: string, pageName: string): Promise<void> {
    return this.firewallPopup.replaceTop(incidentId, pageName);
  }

  // Not called in this app

  /** The options of a date field. The first argument is unused; the bounds are relative to this year. */
  customDatePickerDropDowns(_: unknown, from?: number | null, to?: number | null): DatePickerOptions {
    return datePickerOptions(from ?? -30, to ?? 5);
  }

  /** The present moment to the whole second. */
  getUtcDate(): Date {
    return wholeSecond();
  }

  getTimeDifferenceInDays(date: Date): ReturnType<typeof distance> {
    return distance(date);
  }

  /** Changes the account's phone number. If the user pool refuses, it resolves with that error. */
  async updateUserAttributesCognito(
    ...change: Parameters<PhoneChange['change']>
  ): ReturnType<PhoneChange['change']> {
    return (await this.phoneChange()).change(...change);
  }

  /** Asks for the code that was sent to a new phone number. */
  async openOtpModalController(
    ...number: Parameters<PhoneChange['askForCode']>
  ): ReturnType<PhoneChange['askForCode']> {
    return (await this.phoneChange()).askForCode(...number);
  }

  /** Resets the count of phone number changes when the first one is that many hours old. */
  async resetMobileUpDateTime(hours: number, otpCountLimit: number): Promise<void> {
    const { renewPhoneChangeCount } = await import('./flows/verification/phone-change-count');
    renewPhoneChangeCount(hours, otpCountLimit);
  }

  async openDocPrivacyPolicy(): Promise<void> {
    await (await this.documentsGate()).askForConsent();
  }

  /** Asks the documents page to load its list again. */
  getDocData(): void {
    local.set('DocDataFlag', 'true');
  }

  private phoneChange(): Promise<PhoneChange> {
    return this.load(async () => (await import('./flows/verification/phone-change')).PhoneChange);
  }

  private documentsGate(): Promise<DocumentsGate> {
    return this.load(async () => (await import('./flows/legal/documents-gate')).DocumentsGate);
  }

  private async load<T>(service: () => Promise<Type<T>>): Promise<T> {
    return this.injector.get(await service());
  }
}
