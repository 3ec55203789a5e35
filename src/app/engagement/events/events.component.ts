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
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { LayoutSlots } from '@app/core/api/component-data/layout-slots';
import { LatestResult } from '@app/core/base/async/latest-result';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { paths } from '@app/core/base/routing/paths';
import { browseReport, videoClosedReports, videoReport } from '@app/core/flows/events/event-reports';
import { eventTileOf } from '@app/core/flows/events/event-tile-of';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { EventTile } from '@app/ui/event-tile';
import { InvitationTile } from '@app/ui/invitation-tile';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import type { MicroComponentDescriptor } from '@wire/component-data';
import { PendingTextComponent } from '../pending-text.component';
import { EVENT_SLOTS } from './event-slots';
import { eventReports } from './reports';

/** The student's events, or a video about events for those who have none; and always a link to more. */
@Component({
  selector: 'app-events',
  imports: [EventTile, InvitationTile, IonContent, IonHeader, PendingTextComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './events.component.html',
  styles: `
    h2 {
      margin-top: var(--uvo-space-2);
    }
    /* Not 100%: a tile places its play button by this length. */
    uvo-event-tile,
    uvo-invitation-tile {
      --uvo-tile-width: calc(min(100vw, 480px) - 2 * var(--uvo-gutter));
      --uvo-tile-text: 0px;
    }
  `,
})
export class EventsComponent implements OnInit {
  /** Unused; the widget registry lists this component. */
  readonly componentData = input<ComponentData>();

  private readonly slots = inject(LayoutSlots);
  private readonly uiUtil = inject(UiUtilService);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);

  protected readonly eventsResponse = new LatestResult('events', async () => {
    const { events } = await this.slots.content(EVENT_SLOTS.myEvents, 'my-events');
    // The backend may send an empty string for "none". A missing list does not mean that there are none.
    if (events?.length === undefined) throw new ExpectedFailure('The response has no list of events');
    return (events || []).map((event) => ({ ...event, tile: eventTileOf(event) }));
  });
  protected readonly hasNoEvents = computed(() => this.eventsResponse.value()?.length === 0);
  protected readonly skeletonLoader = computed(
    () => !this.eventsResponse.value() && !this.eventsResponse.failed(),
  );
  protected readonly abtEventsData = signal<MicroComponentDescriptor | undefined>(undefined);
  protected readonly discoverEventsData = signal<MicroComponentDescriptor | undefined>(undefined);

  async ngOnInit(): Promise<void> {
    this.analytics.screenView(AnalyticsConstants.screen.events);
    this.abtEventsData.set(await this.slots.descriptor(EVENT_SLOTS.about));
    this.discoverEventsData.set(await this.slots.descriptor(EVENT_SLOTS.discover));
  }

  ionViewWillEnter(): void {
    void this.eventsResponse.load();
  }

  protected eventCardClick(eventId: string, eventType: string): void {
    this.analytics.track(eventReports.card);
    void this.router.navigate([paths.eventDetails], { queryParams: { eventId, eventType } });
  }

  protected browseEventsClick(): void {
    this.analytics.track(browseReport('Events listing page'));
    void this.uiUtil.openingExternalLinks(this.discoverEventsData()?.ctaUrl ?? '');
  }

  protected readonly playVideo = oneAtATime(async (videoName: string = '') => {
    this.analytics.track(videoReport);
    const percent = await this.uiUtil.showVideoPopUp({ videoName });
    for (const report of videoClosedReports(videoName, percent)) this.analytics.track(report);
  });
}
