import {
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  linkedSignal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, type Routes } from '@angular/router';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { Retryable } from '@app/core/base/async/retryable';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { StepBack } from '@app/core/base/routing/step-back';
import { Icon } from '@app/ui/icon';
import { InstitutionLogo } from '@app/ui/institution-logo';
import { Picture } from '@app/ui/picture';
import { PopupHeader } from '@app/ui/popup-header';
import { SoundButton } from '@app/ui/sound-button';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import type { Campaign } from '@wire/messages';
import { timeOutline } from 'ionicons/icons';
import { map, type Observable, startWith, switchMap } from 'rxjs';
import { BrovaneService } from './brovane.service';

const { screen, event_name, category, uxCamScreen } = AnalyticsConstants;

/** An institution's campaign: an event or an offer, with a picture or a video. */
@Component({
  selector: 'app-brovane-screen',
  imports: [
    Icon,
    InstitutionLogo,
    IonButton,
    IonContent,
    IonFooter,
    LoadFailedComponent,
    Picture,
    PopupHeader,
    SoundButton,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './brovane-screen.component.html',
  styleUrl: './brovane-screen.component.css',
})
export class BrovaneScreenComponent {
  private readonly brovaneService = inject(BrovaneService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly analytics = inject(AnalyticsService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly route = inject(ActivatedRoute);
  protected readonly stepBack = inject(StepBack);

  protected readonly loads = new Retryable('Loading the campaign');
  protected readonly campaign = toSignal(
    this.route.queryParamMap.pipe(
      switchMap((query) =>
        this.loads
          .load(() => this.getNotificationData(query.get('cf_content_type_id')))
          // The campaign of another message must not stay while this one loads, or when it fails.
          .pipe(startWith(undefined)),
      ),
    ),
  );
  protected readonly media = computed(() => {
    const file = this.campaign()?.mediaDetails?.file;
    return { type: file?.contentType?.split('/')[0]?.toLowerCase() ?? 'image', url: file?.url };
  });
  protected readonly date = computed(() => this.campaign()?.eventStartDate?.split('-') ?? []);
  protected readonly time = computed(() => {
    const { eventStartTime: time, timezone } = this.campaign() ?? {};
    return time && timezone ? `${time}(${timezone})` : time;
  });
  /** Each video starts without sound. */
  protected readonly muted = linkedSignal({ source: this.media, computation: () => true });
  private readonly player = viewChild<ElementRef<HTMLVideoElement>>('player');
  protected readonly icons = { timeOutline };

  constructor() {
    this.analytics.screenView(screen.brovane);
  }

  /** A message that is tapped now opens over this page, which stays. */
  ionViewWillLeave(): void {
    this.player()?.nativeElement.pause();
  }

  async ionViewWillEnter(): Promise<void> {
    try {
      await this.player()?.nativeElement.play();
    } catch (error) {
      reportFailure('Playing the video', error);
    }
  }

  protected async loadCTALink(link: string, { institutionName, themeName }: Campaign): Promise<void> {
    this.analytics.track({
      firebase: [
        event_name.brovane_notification_cta_click,
        { Category: category.brovane, pageName: screen.brovane },
      ],
      uxcamScreen: uxCamScreen.brovane,
      uxcam: [UxCamEvents.brovane, { university: institutionName, type_of_notification: themeName }],
      clickStream: [
        {
          functionalityName: screen.brovane,
          actionType: 'Interaction',
          pageName: screen.Notification,
          sectionName: screen.brovane,
          campaignId: this.campaignId,
        },
        '',
        ClickStreamEventTypes.ButtonClicked,
      ],
    });
    await this.uiUtil.openingExternalLinks(link);
  }

  protected onvideoLoad(): void {
    this.reportVideo(ClickStreamEventTypes.VideoPlayed);
    this.reportVideo(ClickStreamEventTypes.VideoAppeared);
  }

  protected onVideoEnd(): void {
    this.reportVideo(ClickStreamEventTypes.VideoClosed);
  }

  /** Only for analytics; the backend identifies the campaign by its content id. */
  private get campaignId(): string | undefined {
    return this.route.snapshot.queryParamMap.get('campaignId') ?? undefined;
  }

  private getNotificationData(contentId: string | null): Observable<Campaign | null | undefined> {
    const request = { ...this.getUDIDService.camelIds(), campaignId: contentId ?? undefined };
    return this.brovaneService.getBrovaneData(request).pipe(
      map((answer) => answer?.brovaneDetails),
      map((details) =>
        details?.campaignName || details?.subjectLine || details?.bodyText || details?.mediaDetails?.file?.url
          ? details
          : null,
      ),
    );
  }

  private reportVideo(eventType: string): void {
    const record = {
      pageName: screen.brovane,
      sectionName: screen.brovane,
      functionalityName: screen.brovane,
      actionType: 'Interaction',
      campaignId: this.campaignId,
    };
    void this.analytics.eventLogInMP(record, screen.ask_Uvo, eventType);
  }
}

export const BrovaneScreenModule: Routes = [{ path: '', component: BrovaneScreenComponent }];
