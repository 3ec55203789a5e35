import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit } from '@angular/core';
import { LayoutSlots } from '@app/core/api/component-data/layout-slots';
import { LatestResult } from '@app/core/base/async/latest-result';
import { OrphanTextPipe } from '@app/core/base/labels/text-pipes';
import { BackendText } from '@app/core/base/links/backend-text';
import { ExternalLinks } from '@app/core/base/links/external-links';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import type { EventTitle } from '@wire/events';
import { addIcons } from 'ionicons';
import { locationOutline } from 'ionicons/icons';
import { PendingTextComponent } from '../pending-text.component';
import { overviewBlocks } from './event-rules';
import { EVENT_SLOTS } from './event-slots';
import { eventReports } from './reports';

@Component({
  selector: 'app-overview',
  imports: [BackendText, IonButton, IonIcon, OrphanTextPipe, PendingTextComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './event-overview.component.html',
  styles: `
    app-pending-text,
    .row {
      width: 100%;
    }
    .row {
      display: flex;
      gap: var(--uvo-space-3);
    }
    .row ion-icon {
      flex: none;
      font-size: 22px;
    }
    .link {
      align-items: center;
      justify-content: space-between;
    }
    ion-button {
      flex: none;
      min-height: 44px;
    }
  `,
})
export class EventOverviewComponent implements OnInit {
  readonly eventId = input.required<string>();
  readonly eventTitleData = input.required<EventTitle>();

  private readonly slots = inject(LayoutSlots);
  private readonly links = inject(ExternalLinks);
  private readonly analytics = inject(AnalyticsService);

  readonly sections = new LatestResult('the event overview', () =>
    this.slots.content(EVENT_SLOTS.overview, 'events-overview', { event_id: this.eventId() }),
  );
  protected readonly blocks = computed(() => {
    const sections = this.sections.value();
    return sections && overviewBlocks(sections, this.eventTitleData().uvoEventType);
  });

  constructor() {
    addIcons({ locationOutline });
  }

  ngOnInit(): void {
    void this.sections.load();
  }

  protected onLinkClick(meetingLink: string | null): void {
    this.analytics.track(eventReports.meetingLink(this.eventTitleData()));
    void this.links.open(meetingLink ?? '');
  }
}
