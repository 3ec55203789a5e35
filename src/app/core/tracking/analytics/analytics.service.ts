import { inject, Injectable, Injector } from '@angular/core';
import { Attribution } from '@app/platform/attribution';
import { DeviceInformation } from '@app/platform/device-information';
import { MessagingToken } from '@app/platform/messaging-token';
import { PushMessages } from '@app/platform/push-messages';
import { SessionAnalytics } from '@app/platform/session-analytics';
import { UsageAnalytics, type UsageParameters } from '@app/platform/usage-analytics';
import type {
  ClickStreamEnvelope,
  ClickStreamEventStamp,
  ClickStreamIdentity,
  ClickStreamMessage,
  ClickStreamPageData,
  ClickStreamUserData,
} from '@wire/click-stream';
import type { NbaActivity } from '@wire/next-action';
import type { FunctionalUserAttributesRequest } from '@wire/user-flags';
import { BehaviorSubject, type Observable } from 'rxjs';
import { eventTime } from '../../base/dates/date-texts';
import { NewestOnly } from '../../base/async/newest-only';
import { HttpBaseService } from '../../base/http/http-base.service';
import { GetUDIDService } from '../../student/identity/get-udid.service';
import { studyLevelCode } from '../../student/preferences/study-preferences';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import { local, session } from '../../base/storage/text-store';
import { isBlankOrNull } from '../../base/validation/blank';
import { AppLeadService } from './app-lead.service';
import { clickStreamMessage, removeEmptyOrNull, withoutEmail } from './click-stream-message';
import { UserFlags } from './user-flags';
import { reportFailure } from '../../base/diagnostics/report-failure';

/** One user action, with its event for each analytics service. */
export interface Tracked {
  /** Firebase screen names. */
  screen?: string | string[];
  firebase?: [event: string, parameters: UsageParameters];
  uxcamScreen?: string;
  uxcam?: string | [event: string, properties: Record<string, unknown>];
  clickStream?: [record: ClickStreamMessage | '', pageName: string, eventType?: string];
  /** An Adjust event token. */
  attribution?: string;
}

/** Where the student was when offered to refer a friend. */
export type ReferralSource = 'progressTracker' | 'oipSuccess' | 'Tivrel';

const orBlank = (value: string | null): string => (isBlankOrNull(value) ? ' ' : value);

/** The entry point for all analytics. In a browser only the backend's click stream receives events. */
@Injectable({ providedIn: 'root' })
export class AnalyticsService extends HttpBaseService {
  private readonly usage = inject(UsageAnalytics);
  private readonly sessions = inject(SessionAnalytics);
  private readonly push = inject(PushMessages);
  private readonly attribution = inject(Attribution);
  private readonly device = inject(DeviceInformation);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly storage = inject(KeyValueStorage);
  private readonly appLead = inject(AppLeadService);
  private readonly flags = inject(UserFlags);
  private readonly messagingToken = inject(MessagingToken);
  private readonly injector = inject(Injector);

  private pushToken: Promise<string | undefined> | null = null;
  private readonly flagLoads = new NewestOnly();
  private loadingFlags?: Promise<void>;

  /** true asks the root component to open the side menu. */
  readonly hamMenuSubject = new BehaviorSubject(false);

  track({ screen = [], firebase, uxcamScreen, uxcam, clickStream, attribution }: Tracked): void {
    for (const name of [screen].flat()) this.screenView(name);
    if (firebase) this.logEvent(...firebase);
    if (uxcamScreen) this.uxCamScreenView(uxcamScreen);
    if (typeof uxcam === 'string') this.uxCamEventLogging(uxcam);
    else if (uxcam) this.uxCamEventLogging(...uxcam);
    if (clickStream) void this.eventLogInMP(...clickStream);
    if (attribution) this.attribution.trackEvent(attribution);
  }

  isBrowser(): boolean {
    return this.device.isBrowser;
  }

  screenView(name: string): void {
    this.usage.setCurrentScreen(name);
  }

  logEvent(name: string, parameters: UsageParameters): void {
    this.usage.logEvent(name, parameters);
  }

  setUserProperty(name: string, value: string): void {
    this.usage.setUserProperty(name, value);
  }

  setUserId(id: string): void {
    this.usage.setUserId(id);
  }

  integrateUXCam(): void {
    this.sessions.start(this.baseService.uxCamKeyToken);
  }

  uxCamScreenView(name: string): void {
    this.sessions.screen(name);
  }

  uxCamEventLogging(name: string, properties?: Record<string, unknown>): void {
    this.sessions.event(name, isBlankOrNull(properties) ? undefined : properties);
  }

  uxCamUserProperty(name: string, value: string): void {
    this.sessions.userProperty(name, value);
  }

  xtremePushTag(tag: string, value: string): void {
    this.push.hitTag(tag, value);
  }

  xtrempushSetUser(id: string): void {
    this.push.setUser(id);
  }

  /** Posts one click-stream event. Completes once it is sent; a failed one is not retried. */
  async eventLogInMP(record: ClickStreamMessage | '', pageName: string, eventType?: string): Promise<void> {
    const stamp = this.geteventType(eventType);
    const [identity, user] = await this.getAllData();
    // Only now: for an event that a page sends while it is created, the URLs are still those of the page before.
    const page = this.getPagedata(pageName);
    const message = clickStreamMessage({ user, page, record: record || {}, stamp });
    const envelope: ClickStreamEnvelope = {
      ...identity,
      event: {
        DeliveryStreamName: 'analytics_clickstream_firehose_stream',
        Record: {
          Data: { eventMessage: { uvoorlixmobileapp_json: message, systemname: 'UvoOrlixMobileApp' } },
        },
      },
    };
    this.post(this.apiEndpoint.eventLogEndPoint(), envelope, this.options).subscribe({
      error: () => undefined,
    });
  }

  /** The user's identity, read from storage at the call. */
  getAllData(): Promise<[ClickStreamIdentity, ClickStreamUserData]> {
    return Promise.all([this.getUDID(), this.getUserTrackData()]);
  }

  async getUDID(): Promise<ClickStreamIdentity> {
    const ids = this.getUDIDService.getUuids();
    return {
      correlation_id: orBlank(session.get('correlation_id')),
      student_uuid: orBlank(ids.student_uuid),
      cognito_uuid: orBlank(ids.cognito_uuid),
      email: orBlank(ids.email),
      device_uuid: orBlank(ids.device_uuid),
    };
  }

  async getUserTrackData(): Promise<ClickStreamUserData> {
    const ids = this.getUDIDService.getUuids();
    const { model, platform } = this.device.facts;
    return {
      userloggedIn: isBlankOrNull(ids.isPassword) ? 'N' : 'Y',
      userTrackingId: orBlank(ids.device_uuid),
      studentId: orBlank(ids.student_uuid),
      siteName: orBlank(await this.storage.get('siteId')),
      siteLanguage: 'English',
      isMobileUser: 'Y',
      userAgent: navigator.userAgent,
      userIPAddress: '',
      mobileDeviceModel: model,
      mobileDeviceOS: platform ?? '',
    };
  }

  getPagedata(pageName: string): ClickStreamPageData {
    return {
      pageName,
      requestURL: withoutEmail(local.get('currentUrl')),
      refererURL: withoutEmail(local.get('prevsUrl')),
    };
  }

  geteventType(eventType = ' '): ClickStreamEventStamp {
    return { eventType, eventTime: eventTime(new Date()) };
  }

  removeEmptyOrNull<Fields extends object>(fields: Fields): Fields {
    return removeEmptyOrNull(fields);
  }

  /** What the student did with a recommendation. Sent when the caller subscribes. */
  nbaTracking(activity: NbaActivity): Observable<unknown> {
    return this.post(this.apiEndpoint.nbaTrackingEndPoint(), activity, this.options);
  }

  /** Opens the share sheet with an invitation to the app. */
  async referaFriend(source?: ReferralSource): Promise<void> {
    const { ReferAFriend } = await import('../../flows/sharing/refer-a-friend');
    await this.injector.get(ReferAFriend).offer(source);
  }

  /** Requests this phone's push token; `getFCMToken` stores it for the attribution SDK. */
  writeFCMToken(): void {
    this.pushToken = this.messagingToken.request();
  }

  async getFCMToken(): Promise<void> {
    try {
      const token = await (this.pushToken ?? this.messagingToken.request());
      if (token) local.set('FCMTokenValue', token);
    } catch (error) {
      reportFailure('Getting the push token', error);
    }
  }

  /** Fetches the student's feature flags, for a page that opens. Completes normally on failure too. */
  getFunctionalUserAttributes(): Promise<void> {
    return this.loadingFlags ?? this.refreshFlags();
  }

  /** After a sign-in or a change: a pending request may not know of it. */
  refreshFlags(): Promise<void> {
    const loading = this.fetchFlags().finally(() => {
      if (this.loadingFlags === loading) this.loadingFlags = undefined;
    });
    this.loadingFlags = loading;
    return loading;
  }

  private async fetchFlags(): Promise<void> {
    const counts = this.flagLoads.startInTurn();
    const countryCode = await this.storage.get('countryCode');
    const preferences = await this.storage.get('UserPreferences');
    this.flags.noteDay(new Date());
    const request: FunctionalUserAttributesRequest = {
      ...this.getUDIDService.snakeIds(),
      correlation_id: session.get('correlation_id') ?? '',
      geographic_id: countryCode,
      website: 'Orlix App',
      score: '1',
      studyLevel: studyLevelCode(preferences),
    };
    if ([request.cognito_uuid, request.device_uuid, request.email, request.student_uuid].some(isBlankOrNull))
      return;
    const answer = await this.appLead.getFunctionalUserAttributes(request);
    if (answer !== undefined && counts()) await this.flags.store(answer);
  }
}
