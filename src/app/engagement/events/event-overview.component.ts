import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit } from '@angular/core';
import { LayoutSlots } from '@app/core/api/component-data/layout-slots';
import { LatestResult } from '@app/core/base/async/latest-result';
import { OrphanTextPipe } from '@app/core/base/labels/text-pipes';
import { BackendText } from '@app/core/base/links/backend-text';
import { ExternalLinks } from '@app/core/base/links/external-links';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { Icon } from '@app/ui/icon';
import { IonButton } from '@ionic/angular/ion-button';
import type { EventTitle } from '@wire/events';
import { locationOutline } from 'ionicons/icons';
import { PendingTextComponent } from '../pending-text.component';
import { overviewBlocks } from './event-rules';
import { EVENT_SLOTS } from './event-slots';
import { eventReports } from './reports';

@Component({
  selector: 'app-overview',
  imports: [BackendText, Icon, IonButton, OrphanTextPipe, PendingTextComponent],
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
    .row uvo-icon {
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
  protected readonly icons = { locationOutline };

  ngOnInit(): void {
    void this.sections.load();
  }

  protected onLinkClick(meetingLink: string | null): void {
    this.analytics.track(eventReports.meetingLink(this.eventTitleData()));
    void this.links.open(meetingLink ?? '');
  }
}
