import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { LayoutSlots } from '@app/core/api/component-data/layout-slots';
import { LatestResult } from '@app/core/base/async/latest-result';
import { isBack } from '@app/core/base/page-visits/coming-back';
import { StepBack } from '@app/core/base/routing/step-back';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { Icon } from '@app/ui/icon';
import { Picture } from '@app/ui/picture';
import { PopupHeader } from '@app/ui/popup-header';
import { prefersReducedMotion } from '@app/ui/reduced-motion';
import { TabSlide, TabSlides } from '@app/ui/tabs/tab-slides';
import { IonContent } from '@ionic/angular/ion-content';
import type { EventTitle } from '@wire/events';
import { PendingTextComponent } from '../pending-text.component';
import { EventOverviewComponent } from './event-overview.component';
import { EventPassComponent } from './event-pass.component';
import { eventFacts, placeLine } from './event-rules';
import { EVENT_SLOTS } from './event-slots';
import { eventReports } from './reports';
import { UniversityTabComponent } from './university-tab.component';

const TAB = { overview: 0, institutions: 1, qrCode: 2 };

@Component({
  selector: 'app-events-details',
  imports: [
    EventOverviewComponent,
    EventPassComponent,
    Icon,
    IonContent,
    PendingTextComponent,
    Picture,
    PopupHeader,
    TabSlide,
    TabSlides,
    UniversityTabComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './events-details.component.html',
  styleUrl: './events-details.component.css',
})
export class EventsDetailsComponent {
  private readonly slots = inject(LayoutSlots);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);
  protected readonly stepBack = inject(StepBack);

  private readonly query = toSignal(inject(ActivatedRoute).queryParamMap);
  protected readonly eventId = computed(() => this.query()?.get('eventId') ?? '');
  /** A message puts its own kind into `eventType`, so the event's type always comes from the header. */
  private readonly isReferral = computed(() => this.query()?.get('eventType') === 'Referred By Counselor');
  private readonly visits = signal(0);
  private readonly overview = viewChild(EventOverviewComponent);
  private readonly institutions = viewChild(UniversityTabComponent);
  private readonly sections = viewChild(TabSlides, { read: ElementRef<HTMLElement> });

  protected readonly eventTitleData = new LatestResult('the event', () =>
    this.slots.content(EVENT_SLOTS.header, 'event/title', { event_id: this.eventId() }),
  );
  protected readonly header = computed(() => {
    const event = this.eventTitleData.value();
    return event && { event, place: placeLine(event), facts: eventFacts(event) };
  });
  protected readonly categorySlideIdx = signal(TAB.overview);

  constructor() {
    this.analytics.screenView('Event Detail');
    // A message about another event changes only the query, which does not count as entering the page.
    effect(() => {
      this.eventId();
      this.isReferral();
      if (this.visits()) untracked(() => void this.loadEventDetails());
    });
  }

  ionViewWillEnter(): void {
    if (this.eventTitleData.value() && isBack(this.router)) return;
    this.visits.update((count) => count + 1);
  }

  protected async loadEventDetails(): Promise<void> {
    this.eventTitleData.clear();
    this.categorySlideIdx.set(this.isReferral() ? TAB.institutions : TAB.overview);
    const event = await this.eventTitleData.load();
    if (!event) return;
    this.analytics.track(eventReports.header(event));
    this.reportTab(this.categorySlideIdx(), event);
  }

  /** A tab loads when it is created, and again at each later tap on its heading. */
  protected getcategorySlideIndex(index: number, event: EventTitle): void {
    if (index === TAB.overview) void this.overview()?.sections.load();
    if (index === TAB.institutions) this.institutions()?.show('all');
    // On a small phone the section may lie below the fold, where the tap seems to have done nothing.
    const behavior = prefersReducedMotion() ? 'instant' : 'smooth';
    this.sections()?.nativeElement.scrollIntoView({ behavior });
    this.reportTab(index, event);
  }

  private reportTab(index: number, event: EventTitle): void {
    if (index === TAB.institutions) this.analytics.track(eventReports.institutionsTab(event));
    if (index === TAB.qrCode) this.analytics.track(eventReports.qrTab(event));
  }
}
