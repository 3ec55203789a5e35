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
import { Timer } from '@app/core/base/async/timer';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { browseReport, videoClosedReports, videoReport } from '@app/core/flows/events/event-reports';
import { eventTileOf } from '@app/core/flows/events/event-tile-of';
import { UiUtilService } from '@app/core/ui-util.service';
import { UtilityService } from '@app/core/utility.service';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { paths } from '@app/core/base/routing/paths';
import { EventTile } from '@app/ui/event-tile';
import { InvitationTile } from '@app/ui/invitation-tile';
import { SectionHeading } from '@app/ui/section-heading';
import { Slider } from '@app/ui/slider';
import type { StudentEvent } from '@wire/events';

const { event_name, category, action, screen } = AnalyticsConstants;

/** The events are requested last, so that the widgets above them load first. */
const REQUEST_DELAY_MS = 2000;
const PLACEHOLDERS: undefined[] = [undefined, undefined];

/** The student's events, or a video about events if there are none; always with a link to more. */
@Component({
  selector: 'app-events-in-home',
  imports: [EventTile, InvitationTile, SectionHeading, Slider],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './events-in-home.component.html',
})
export class EventsInHomeComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();

  private readonly microService = inject(MicroService);
  private readonly utilityService = inject(UtilityService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);
  private readonly requestTimer = new Timer();

  /** Placeholders until the response arrives; null when it has no list. */
  protected readonly eventsResponse = signal<(StudentEvent | undefined)[] | null>(PLACEHOLDERS);
  protected readonly tiles = computed(() =>
    this.eventsResponse()?.map((event) => event && eventTileOf(event)),
  );
  protected readonly isWaiting = computed(() => this.eventsResponse() === PLACEHOLDERS);
  protected readonly atEnd = signal(false);

  // The layout gives the other cards' texts, by position.
  protected readonly abtEventsData = computed(() =>
    this.eventsResponse()?.length === 0 ? this.componentData().moduleData[0] : undefined,
  );
  protected readonly discoverEventsData = computed(() => this.componentData().moduleData[2]);

  /** The title describes the visible card; placeholders have none. */
  protected readonly title = computed(() => {
    const card = this.atEnd() && !this.isWaiting() ? this.discoverEventsData() : this.abtEventsData();
    return card?.title ?? 'My events';
  });

  ngOnInit(): void {
    this.requestTimer.start(() => void this.loadEventsList(), REQUEST_DELAY_MS);
  }

  protected onEventCardClick({ event_id: eventId, uvoEventType: eventType }: StudentEvent): void {
    this.utilityService.firebaseCommonMethod(
      event_name.menu_events,
      category.events,
      '',
      action.on_click,
      screen.events,
    );
    void this.router.navigate([paths.eventDetails], { queryParams: { eventId, eventType } });
  }

  protected browseEventsClick(link = ''): void {
    this.analytics.track(browseReport('Home page'));
    void this.uiUtil.openingExternalLinks(link);
  }

  protected readonly playVideo = oneAtATime(async (videoName: string = '') => {
    this.analytics.track(videoReport);
    const percent = await this.uiUtil.showVideoPopUp({ videoName });
    for (const report of videoClosedReports(videoName, percent)) this.analytics.track(report);
  });

  private async loadEventsList(): Promise<void> {
    try {
      const request = await this.utilityService.payload(this.componentData(), '', 'events');
      const found = await this.microService.getComponentContent(request, 'my-events');
      this.eventsResponse.set(found?.events ?? null);
    } catch (error) {
      reportFailure('Loading events', error);
      this.eventsResponse.set(null);
    }
  }
}
