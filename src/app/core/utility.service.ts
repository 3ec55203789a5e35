import { inject, Injectable, Injector, type Type } from '@angular/core';
import { Router } from '@angular/router';
import type { MicroComponentRequest } from '@wire/component-data';
import type { ApplicationItem } from '@wire/tracker';
import type { OipSubmitResponse } from '@wire/offers';
import type { OptionsListRequest } from '@wire/profile';
import type { OipQualificationRecord } from '@wire/qualifications';
import { Subject } from 'rxjs';
import { AnalyticsConstants } from './tracking/analytics/analytics-constants';
import { AnalyticsService } from './tracking/analytics/analytics.service';
import type { ComponentData } from './api/component-data/component-data';
import { detailRequest, widgetRequest } from './api/component-data/widget-request';
import { type OfferEvent, offerRecord } from './api/courses/offer-events';
import { type LevelledCourse, StudyLevelAlert } from './flows/alerts/study-level-alert';
import { timeSince } from './base/dates/relative-time';
import { ordinal, ordinalSuffix } from './base/formats/ordinal';
import { GetUDIDService } from './student/identity/get-udid.service';
import type { Reviews } from './flows/feedback/reviews';
import { blobOf } from './base/files/data-url';
import type { ImageFiles } from './base/files/image-files';
import { LegalTexts } from './flows/legal/legal-texts';
import { RewardsGate } from './flows/legal/rewards-gate';
import { SessionOverlay } from './base/overlay/loading-overlay';
import {
  type IssuedCountry,
  qualificationCountry,
  unknownCountry,
} from './student/preferences/qualification-country';
import {
  checkPreferences,
  type PreferenceSummary,
  preferenceSummary,
} from './student/preferences/study-preferences';
import { QualificationRecord } from './student/qualifications/qualification-record';
import { type LogoutMode, SessionEnd } from './student/session/session-end';
import { KeyValueStorage } from './base/storage/key-value-storage';
import { local } from './base/storage/text-store';
import { isBlankOrNull, orEmpty } from './base/validation/blank';
import { VerificationChecks, type VerificationResult } from './flows/verification/verification-checks';
import { routeTo } from './base/routing/paths';

const { screen } = AnalyticsConstants;

interface GeoLocation {
  countryCode: string | null;
  countryName: string | null;
}

/**
 * Facade for operations that every area shares and that show no UI except popups, plus a few fields through which
 * pages pass values to each other. It only delegates to smaller services.
 */
@Injectable({ providedIn: 'root' })
export class UtilityService {
  private readonly overlay = inject(SessionOverlay);
  private readonly sessionEnd = inject(SessionEnd);
  private readonly analytics = inject(AnalyticsService);
  private readonly storage = inject(KeyValueStorage);
  private readonly router = inject(Router);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly checks = inject(VerificationChecks);
  private readonly qualifications = inject(QualificationRecord);
  private readonly studyLevelAlert = inject(StudyLevelAlert);
  private readonly legalTexts = inject(LegalTexts);
  private readonly injector = inject(Injector);
  private readonly rewardsGate = inject(RewardsGate);

  /** The last result of `payloadData`. */
  inPayLoad?: MicroComponentRequest;
  /** The last result of `payloads`. */
  payloadStudyOptions?: OptionsListRequest;
  /** The country that issued the student's highest qualification, as `countryAndLocation` last found it. */
  issuedCountry: IssuedCountry = unknownCountry();
  nbaIsDocumentUploadedAlready: string | null = null;
  /** "fromOipFailure" while the course page was opened after a failed offer check and leads back to it. */
  oipFailureCheck = '';
  /** The last response to saving an offer questionnaire. */
  oipSuccessResponse?: OipSubmitResponse;
  /** The tab that `triggerMethod` asks the course page for. */
  index: string | number = '';
  private readonly tabJump = new Subject<void>();
  readonly triggerMethod$ = this.tabJump.asObservable();

  // Session

  logoutUser(mode?: LogoutMode): Promise<void> {
    return this.sessionEnd.end(mode);
  }

  /** Reloads the student's feature flags. */
  async initialize(): Promise<void> {
    this.nbaIsDocumentUploadedAlready = local.get('isDocumentUploadedAlready');
    await this.analytics.getFunctionalUserAttributes();
    // The stored flag predates the last upload, and is missing right after a sign-in.
    this.nbaIsDocumentUploadedAlready = local.get('isDocumentUploadedAlready');
    if (local.get('hasOrlixAppLead') === 'N' && local.get('samEnabledCountry') === 'Y')
      await this.analytics.getFunctionalUserAttributes();
  }

  // Verification

  checkEmailVerified(): Promise<boolean> {
    return this.checks.isEmailVerified();
  }

  checkMobileEmailVerified(pageName: string): Promise<VerificationResult> {
    return this.checks.checkPhoneOrEmail(pageName);
  }

  enquiryEmailVerification(pageName: string): Promise<VerificationResult> {
    return this.checks.askToVerify(pageName);
  }

  async sendVerificationLink(): Promise<void> {
    this.checks.sendLink();
  }

  // Requests

  /** "events" in place of the number of records requests only the module's events. */
  async payload(
    data: ComponentData,
    pageNo: string | number = '',
    recordsPerPage = '',
  ): Promise<MicroComponentRequest> {
    const countryName = local.get('countryName') ?? '';
    const preferences = await this.storage.get('UserPreferences');
    return widgetRequest(data, preferences, { pageNo, recordsPerPage, countryName });
  }

  // Preferences and qualifications

  async getGeoLocation(): Promise<GeoLocation> {
    return {
      countryCode: await this.storage.get('countryCode'),
      countryName: await this.storage.get('siteId'),
    };
  }

  /** Fills `issuedCountry`; while nothing is known, the field keeps its value. */
  async countryAndLocation(): Promise<void> {
    const found = await qualificationCountry(this.storage);
    if (!isBlankOrNull(found.issuedCountry_id)) this.issuedCountry = found;
  }

  setStudyCountry(record: OipQualificationRecord): void {
    this.qualifications.keep(record);
  }

  loadDefaultQualificationJson(answer: OipQualificationRecord): void {
    this.qualifications.keepOrStart(answer);
  }

  // Reports

  firebaseCommonMethod(
    event: string,
    Category?: string,
    Label?: string,
    Action?: string,
    pagename?: string,
  ): void {
    this.analytics.logEvent(event, { Category, Label, Action, pagename });
  }

  // Texts

  timeSince(date: Date | string | number): string {
    return timeSince(date);
  }

  // Navigation and alerts

  /** Opens the course of an application. */
  commonNavigation(
    { application }: ApplicationItem,
    { moduleType }: Pick<ComponentData, 'moduleType'>,
  ): void {
    const course = application?.courseselection?.[0]?.courseAvailability;
    if (!course?.courseId) return;
    const { courseId: uvoCourseId, availabilityId, CourseName, uvoInstitutionName } = course;
    const opportunityId = orEmpty(availabilityId);
    void this.router.navigate(routeTo.course({ uvoCourseId, opportunityId }), {
      queryParams: {
        isShortList: 'false',
        courseName: CourseName,
        institutionName: uvoInstitutionName,
        previousPage: moduleType,
      },
    });
  }

  showAlert(course: LevelledCourse, preferredStudyLevel: string): Promise<void> {
    return this.studyLevelAlert.show(course, preferredStudyLevel);
  }

  /** Asks the course page's tabs to show tab `index`. */
  triggerMethod(): void {
    this.tabJump.next();
  }

  // Legal texts

  privacyPolicy(): Promise<void> {
    return this.legalTexts.open('privacy');
  }

  termsConditions(): Promise<void> {
    return this.legalTexts.open('terms');
  }

  /** Opens the rewards programme, or its terms before it. */
  async navigateToZesoraPage(): Promise<void> {
    await this.rewardsGate.enter();
  }

  // Ratings

  /** Shows the app store's rating dialog, and optionally opens the app's store page. */
  async appStoreRating(openStorePage: boolean): Promise<void> {
    await (await this.reviews()).rateInStore(openStorePage);
  }

  // Pictures and files

  /** Empties the app's folder. */
  async deleteDirectory(): Promise<void> {
    await (await this.images()).removeAll();
  }

  // Not called in this app

  showLoaderUtility(type?: string): Promise<HTMLIonLoadingElement> {
    return this.overlay.show(type);
  }

  hideLoader(): Promise<void> {
    return this.overlay.hide();
  }

  openEmailVerificationPopup(): Promise<void> {
    return this.checks.invite();
  }

  payloadData(
    data: ComponentData,
    listIds: { listId: string; listTypeId: string },
    opportunityId: string,
  ): void {
    this.inPayLoad = detailRequest(data, listIds, opportunityId);
  }

  payloads(optionList: OptionsListRequest['options_list'][number]): void {
    this.payloadStudyOptions = { ...this.getUDIDService.snakeIds(), options_list: [optionList] };
  }

  async checkPreferences(): Promise<ReturnType<typeof checkPreferences>> {
    return checkPreferences(await this.storage.get('UserPreferences'));
  }

  async commonDestCode(): Promise<PreferenceSummary> {
    return preferenceSummary(await this.storage.get('UserPreferences'));
  }

  courseClickstreamLoggings(event: OfferEvent, eventType: string): void {
    void this.analytics.eventLogInMP(offerRecord(event), screen.oip, eventType);
  }

  getOrdinalCommon(number: number | string): string {
    return ordinalSuffix(number);
  }

  thFormatDateDay(day: number | string): string {
    return ordinal(day);
  }

  removeNotAllowedSpecialChar(text: string): string {
    return text.replaceAll('#', '');
  }

  showPics(): Promise<void> {
    return this.legalTexts.open('pics');
  }

  openKestrinPopup(): Promise<void> {
    return this.rewardsGate.askForConsent();
  }

  /** Asks whether the app is useful. */
  async reviewPopupControl(): Promise<void> {
    await (await this.reviews()).ask();
  }

  async satisfiedCustomer(): Promise<void> {
    await (await this.reviews()).note('yes');
  }

  async unsatisfiedCustomer(): Promise<void> {
    await (await this.reviews()).note('no');
  }

  async customerSkip(): Promise<void> {
    await (await this.reviews()).note('skip');
  }

  async customerReview(): Promise<void> {
    await (await this.reviews()).renewCount();
  }

  /** Keeps a copy in the app's folder. Rejects when the phone can't write it. */
  async savebase64AsImageFile(...image: Parameters<ImageFiles['save']>): ReturnType<ImageFiles['save']> {
    return (await this.images()).save(...image);
  }

  async resizeImage(...image: Parameters<ImageFiles['resize']>): ReturnType<ImageFiles['resize']> {
    return (await this.images()).resize(...image);
  }

  b64toBlob(dataUrl: string, mediaType?: string, sliceSize?: number): Blob {
    return blobOf(dataUrl, mediaType, sliceSize);
  }

  async checkFile(...file: Parameters<ImageFiles['exists']>): Promise<boolean> {
    return (await this.images()).exists(...file);
  }

  async moveFile(...file: Parameters<ImageFiles['move']>): Promise<unknown> {
    return (await this.images()).move(...file);
  }

  async deleteSingleFile(name: string): Promise<void> {
    await (await this.images()).remove(name);
  }

  private reviews(): Promise<Reviews> {
    return this.load(async () => (await import('./flows/feedback/reviews')).Reviews);
  }

  private images(): Promise<ImageFiles> {
    return this.load(async () => (await import('./base/files/image-files')).ImageFiles);
  }

  private async load<T>(service: () => Promise<Type<T>>): Promise<T> {
    return this.injector.get(await service());
  }
}
