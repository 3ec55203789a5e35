import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  type OnInit,
  signal,
} from '@angular/core';
import { Router } from '@angular/router';
import { LayoutSlots } from '@app/core/api/component-data/layout-slots';
import { type ListPage, PagedList } from '@app/core/base/async/paged-list';
import { joined } from '@app/core/base/formats/joined';
import { routeTo } from '@app/core/base/routing/paths';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { Icon } from '@app/ui/icon';
import { InstitutionLogo } from '@app/ui/institution-logo';
import { ListEnd } from '@app/ui/list-end';
import { MessageView } from '@app/ui/message-view';
import type { EventInstitution, EventInstitutionsAnswer, EventTitle } from '@wire/events';
import { barChartOutline } from 'ionicons/icons';
import { PendingTextComponent } from '../pending-text.component';
import { EVENT_SLOTS } from './event-slots';
import { eventReports } from './reports';

type Filter = 'all' | 'referred' | 'visited';
type InstitutionsPage = ListPage<EventInstitution> & EventInstitutionsAnswer;

/** The institutions that take part in an event. */
@Component({
  selector: 'app-university-tab',
  imports: [Icon, InstitutionLogo, ListEnd, MessageView, PendingTextComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './university-tab.component.html',
  styleUrl: './university-tab.component.css',
})
export class UniversityTabComponent implements OnInit {
  readonly eventId = input.required<string>();
  readonly eventTitleData = input.required<EventTitle>();

  private readonly slots = inject(LayoutSlots);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);

  protected readonly filter = signal<Filter>('all');
  protected readonly list = new PagedList<EventInstitution, InstitutionsPage>(
    'the institutions of the event',
    (pageNo) => this.fetchPage(pageNo),
  );
  /** Outlives a change of the filter, so that the chips stay usable while the new list loads or after it has failed. */
  private readonly lastAnswer = linkedSignal<InstitutionsPage | null, InstitutionsPage | null>({
    source: this.list.lastPage,
    computation: (page, previous) => page ?? previous?.value ?? null,
  });
  protected readonly chips = computed<{ filter: Filter; text: string; enabled?: boolean }[]>(() => [
    { filter: 'all', text: 'All Institutions', enabled: true },
    { filter: 'referred', text: 'Referred', enabled: this.lastAnswer()?.referred },
    { filter: 'visited', text: 'Visited', enabled: this.lastAnswer()?.visitedBooth },
  ]);
  protected readonly emptyText = computed(() => {
    if (!this.list.loaded() || this.list.items().length) return '';
    return this.list.lastPage()?.participating_universities_present
      ? 'Participating Institutions will be published here 7 days prior to the event.'
      : 'There are no institutions participating at this event.';
  });
  protected readonly joined = joined;
  protected readonly icons = { barChartOutline };

  ngOnInit(): void {
    this.show('all');
  }

  show(filter: Filter): void {
    this.filter.set(filter);
    void this.list.reload();
  }

  protected navToInstitutionPage({ institutionId, institutionName }: EventInstitution): void {
    this.analytics.track(eventReports.institution({ ...this.eventTitleData(), event_id: this.eventId() }));
    if (institutionId)
      void this.router.navigate(routeTo.institution(institutionId), { queryParams: { institutionName } });
  }

  private async fetchPage(pageNo: number): Promise<InstitutionsPage> {
    const event = this.eventTitleData();
    const answer = await this.slots.content(EVENT_SLOTS.institutions, 'events-institution', {
      event_id: this.eventId(),
      page_no: String(pageNo),
      records_per_page: '10',
      filter: this.filter(),
      total_participating_universities_count: String(event.participating_university_count ?? 0),
    });
    return {
      ...answer,
      items: answer.participating_univeristies ?? [],
      hasMore: pageNo < (answer.total_number_of_pages ?? 0),
    };
  }
}
