import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { type ComponentData, componentRequest } from '@app/core/api/component-data/component-data';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { PagedList } from '@app/core/base/async/paged-list';
import { answerOf } from '@app/core/base/http/answer-of';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { SharedOverlay } from '@app/core/base/overlay/loading-overlay';
import { Popups } from '@app/core/base/overlay/popups';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ListEnd } from '@app/ui/list-end';
import { TabSlide, TabSlides } from '@app/ui/tabs/tab-slides';
import type { RewardOffer } from '@wire/rewards';
import { PendingTextComponent } from '../pending-text.component';
import { KestrinPopupComponent } from './kestrin-popup.component';
import { PhonePromptComponent } from './phone-prompt.component';
import { offerReports, uvoReports, zesoraReports } from './reports';
import { RewardCardComponent } from './reward-card.component';
import {
  isUvoVariant,
  type OffersPage,
  offersPage,
  PROGRAMME_COUNTRY,
  type RewardsSection,
  SECTIONS,
} from './reward-rules';

/** The offers, on the rewards page and as a tab of the profile. */
@Component({
  selector: 'app-kestrin-and-zesora',
  imports: [
    ListEnd,
    LoadFailedComponent,
    NgTemplateOutlet,
    PendingTextComponent,
    PhonePromptComponent,
    RewardCardComponent,
    TabSlide,
    TabSlides,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './kestrin-and-zesora.component.html',
  styles: `
    .note {
      margin: var(--uvo-space-3) var(--uvo-gutter) 0;
      padding: var(--uvo-space-4);
    }
    .programme {
      border-radius: var(--uvo-radius-field);
      font: var(--uvo-text-small);
      color: var(--uvo-navy-800);
      background: var(--uvo-blue-100);
    }
  `,
})
export class KestrinAndZesoraComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();

  private readonly microService = inject(MicroService);
  private readonly storage = inject(KeyValueStorage);
  private readonly overlay = inject(SharedOverlay);
  private readonly popups = inject(Popups);
  private readonly analytics = inject(AnalyticsService);

  /** Analytics name the tab that was last tapped, also after a swipe to another one. */
  private sectionNames: RewardsSection = 'Community';

  protected readonly headingData = SECTIONS;
  protected readonly isUvo = computed(() => isUvoVariant(this.componentData()));
  protected readonly list = new PagedList<RewardOffer, OffersPage>('rewards', (pageNo) =>
    this.fetchPage(pageNo),
  );
  /** Only the first page counts for the community and events cards. */
  protected readonly firstPage = signal<OffersPage | null>(null);
  protected readonly lacksOffers = computed(() => this.list.failed() && !this.list.loaded());
  protected readonly showNoDataText = computed(() => this.list.loaded() && !this.list.items().length);
  protected readonly isOutsideProgramme = signal(false);

  async ngOnInit(): Promise<void> {
    this.analytics.track(offerReports.listCreated);
    void this.getRewardsList();
    this.isOutsideProgramme.set((await this.storage.get('countryCode')) !== PROGRAMME_COUNTRY);
  }

  protected getcategorySlideIndex(index: number): void {
    this.sectionNames = SECTIONS[index] ?? this.sectionNames;
    this.analytics.track(zesoraReports.tab(this.sectionNames));
  }

  protected popupCTA(offer: RewardOffer): void {
    const reports = this.isUvo() ? [uvoReports.card(offer)] : zesoraReports.card(this.sectionNames, offer);
    for (const report of reports) this.analytics.track(report);
    void this.popups.openModal(KestrinPopupComponent, {
      label: offer.offerTitle || 'Offer',
      inputs: { data: offer, sectionName: this.sectionNames, isUvo: this.isUvo() },
      hidesBell: true,
    });
  }

  protected getRewardsList(): Promise<void> {
    return this.overlay.during(() => this.list.loadMore());
  }

  private async fetchPage(pageNo: number): Promise<OffersPage> {
    const data = this.componentData();
    const request = {
      ...componentRequest(data, { page_no: String(pageNo), records_per_page: '12' }),
      geographic_id: await this.storage.get('countryCode'),
    };
    const page = offersPage(await answerOf(this.microService.getMicroComponentData(request)), data, pageNo);
    if (pageNo === 1) this.firstPage.set(page);
    return page;
  }
}
