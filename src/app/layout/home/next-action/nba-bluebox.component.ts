import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { Router } from '@angular/router';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import { type ComponentData, componentRequest } from '@app/core/api/component-data/component-data';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { activityDate } from '@app/core/base/dates/date-texts';
import { DiscoverPageService } from '@app/core/api/discover/discover-page.service';
import { watchPage } from '@app/core/base/page-visits/watch-page';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { drawDestination, studyLevelCode } from '@app/core/student/preferences/study-preferences';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local, session } from '@app/core/base/storage/text-store';
import { UiUtilService } from '@app/core/ui-util.service';
import { UtilityService } from '@app/core/utility.service';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { answerOf } from '@app/core/base/http/answer-of';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { randomByte } from '@app/platform/secure-random';
import { idle } from '@app/ui/idle';
import { SuggestionCard } from '@app/ui/suggestion-card';
import type { NbaBox, OfferStanding } from '@wire/next-action';
import { NextActionLinks } from './next-action-links';
import { QualificationStart } from './qualification-start';

const { uxCamScreen } = AnalyticsConstants;

const REPORTED = { YET_TO_START: 'Get started', IN_PROGRESS: 'Continue', COMPLETED: 'Get decisions' };
/** Taps closer together than this count as one. */
const DOUBLE_TAP_MS = 500;
/**
 * Whether the last visit had a suggestion. If not, no placeholder is shown: its collapse would shift the page during
 * a tap.
 */
let isExpected = true;

/** The student's next best action. While loading it, this also finds out whether quick match is available. */
@Component({
  selector: 'app-nba-bluebox',
  imports: [SuggestionCard],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (flagloader() || nbaData()) {
      <uvo-suggestion-card idPrefix="homePage-blueBox" [suggestion]="suggestion()" (opened)="ctaActivity()" />
    }
  `,
})
export class NbaBlueboxComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();

  private readonly qualificationStart = inject(QualificationStart);
  private readonly links = inject(NextActionLinks);
  private readonly utilityService = inject(UtilityService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly microService = inject(MicroService);
  private readonly discoverPageService = inject(DiscoverPageService);
  private readonly analytics = inject(AnalyticsService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly storage = inject(KeyValueStorage);

  protected readonly flagloader = signal(isExpected);
  protected readonly nbaData = signal<NbaBox | null>(null);
  protected readonly suggestion = computed(() => {
    const box = this.nbaData();
    return box ? { title: box.title ?? '', text: box.description ?? '' } : undefined;
  });
  private readonly hasLeft = watchPage(inject(Router));
  private tappedAt = -Infinity;
  private settle = (): void => undefined;
  readonly settled = new Promise<void>((resolve) => (this.settle = resolve));

  async ngOnInit(): Promise<void> {
    // It takes four requests, one after the other. The courses below come first.
    await idle();
    void this.utilityService.initialize();
    await this.qualificationStart.prepare();
    try {
      const standing = await this.getHeaderData();
      if (standing) this.nbaData.set(await this.nbaDiscover(standing));
    } catch (error) {
      reportFailure('Loading the suggestion', error);
    } finally {
      this.flagloader.set(false);
      isExpected = this.nbaData() !== null;
      this.settle();
    }
  }

  private async getHeaderData(): Promise<OfferStanding | undefined> {
    const preferences = await this.storage.get('UserPreferences');
    await this.utilityService.countryAndLocation();
    const { issuedCountry_id, issuedCountry_name } = this.utilityService.issuedCountry;
    const request = componentRequest(
      {
        moduleName: 'app-module-header',
        moduleData: [{ 'component-name': 'title' }],
        pageName: this.componentData().pageName,
      },
      {
        destination: drawDestination(preferences, randomByte()),
        highestQualCountryCode: issuedCountry_id,
        highestQualCountryName: issuedCountry_name,
        userGeoLocation: await this.storage.get('countryCode'),
        score: '1',
        website: 'Pathora app',
        studyLevel: studyLevelCode(preferences),
        correlation_id: session.get('correlation_id') ?? '',
      },
    );
    const standing = await this.microService.getComponentContent(request, 'nba-banner/title');
    if (standing) void this.publish(standing);
    return standing;
  }

  private async publish({ oipCountryEnabled, oipQualFormStatus }: OfferStanding): Promise<void> {
    local.set('oipCountryEnabled', oipCountryEnabled);
    this.uiUtil.zipwayShowhide.next(oipCountryEnabled === 'Y');
    // The report names the screen, and would count for the page that the student has opened meanwhile.
    if (await this.hasLeft()) return;
    const button = REPORTED[oipQualFormStatus];
    this.analytics.track({
      uxcamScreen: uxCamScreen.discover,
      ...(button && { uxcam: [UxCamEvents.discover_zipway, { button }] }),
    });
  }

  private async nbaDiscover({ oipQualFormStatus }: OfferStanding): Promise<NbaBox | null> {
    const answer = this.discoverPageService.getNbaAlgorithm({
      ...this.getUDIDService.camelIds(),
      oipQualStatus: oipQualFormStatus,
      isDocumentUploadedAlready: this.utilityService.nbaIsDocumentUploadedAlready,
    });
    const box = await answerOf(answer);
    return isBlankOrNull(box) ? null : box;
  }

  protected ctaActivity(): void {
    const box = this.nbaData();
    const isBurst = performance.now() - this.tappedAt < DOUBLE_TAP_MS;
    this.tappedAt = performance.now();
    if (!box || isBurst) return;
    this.nbaCtaTrackingDiscover(box);
    void this.links.follow(box);
  }

  private nbaCtaTrackingDiscover({ campaignId, description }: NbaBox): void {
    const activity = this.analytics.nbaTracking({
      ...this.getUDIDService.camelIds(),
      activityType: 'CTA',
      campaignId,
      ctaMessage: description,
      messageOverridden: false,
      activityDate: activityDate(new Date()),
    });
    activity.subscribe({ error: (error: unknown) => reportFailure('Recording the tap', error) });
  }
}
