import { computed, inject, Injectable, type OnDestroy, signal } from '@angular/core';
import { type LayoutSlot, LayoutSlots } from '@app/core/api/component-data/layout-slots';
import { ScholarshipList, scholarshipListPage } from '@app/core/api/scholarships/scholarship-list';
import { LatestResult } from '@app/core/base/async/latest-result';
import { PagedList } from '@app/core/base/async/paged-list';
import { Timer } from '@app/core/base/async/timer';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import type { ScholarshipRecord } from '@wire/scholarships';
import type { WidgetAnswers } from '@wire/widget-answers';
import { detailReports } from './reports';

/** The page's components in the order of their layout slots. */
const BLOCKS = [
  'scholarship-title',
  'about-scholarship',
  'scholarship-eligibility',
  'scholarship-application',
  'more-info',
  'similar-scholarship',
] as const;
type Block = (typeof BLOCKS)[number];

const slotOf = (block: Block): LayoutSlot => [
  'scholarship-detail',
  BLOCKS.indexOf(block) + 1,
  'app-module',
  1,
];

/** The folding sections, with the names that analytics know them by. */
const SECTION_NAMES = {
  about: 'About this Scholarship',
  eligibility: 'Eligibility Criteria',
  application: 'Application details',
  moreInfo: 'More Info',
};
export type Section = keyof typeof SECTION_NAMES;

const ABOUT_DELAY_MS = 1000;

/** The state of one details page. A similar scholarship takes the place of the first one without a change of route. */
@Injectable()
export class ScholarshipInView implements OnDestroy {
  private readonly slots = inject(LayoutSlots);
  private readonly scholarships = inject(ScholarshipList);
  private readonly analytics = inject(AnalyticsService);

  private id = '';
  private readonly aboutTimer = new Timer();
  private titleLoad?: Promise<unknown>;

  readonly title = this.result('scholarship-title');
  readonly sections = {
    about: this.result('about-scholarship'),
    eligibility: this.result('scholarship-eligibility'),
    application: this.result('scholarship-application'),
    moreInfo: this.result('more-info'),
  };
  readonly similar = new PagedList<ScholarshipRecord>('similar scholarships', async (pageNo) => {
    await this.titleLoad;
    const paging = { page_no: String(pageNo), records_per_page: '3' };
    const page = await this.fetch('similar-scholarship', paging, this.title.value()?.institution_name ?? '');
    return scholarshipListPage(page, pageNo);
  });
  readonly openSection = signal<Section | null>(null);
  readonly reports = computed(() => detailReports(this.title.value()?.scholarship_id));

  ngOnDestroy(): void {
    this.clear();
  }

  /** The headings that the layout gives the blocks, by slot from 0. */
  headings(): Promise<string[]> {
    return Promise.all(
      BLOCKS.map(async (block) => (await this.slots.descriptor(slotOf(block)))?.['display-name'] ?? ''),
    );
  }

  /** Loads the title, of the same scholarship unless `id` names another, and unfolds About a moment later. */
  show(id = this.id): void {
    if (id !== this.id) {
      this.close();
      this.clear();
      this.id = id;
    }
    this.titleLoad = this.title.load();
    const openAtStart = this.openSection();
    this.aboutTimer.start(() => {
      const open = this.openSection();
      if (open === 'about') return;
      // A section that the student has just unfolded stays.
      if (open && open !== openAtStart) void this.similar.reload();
      else this.toggle('about');
    }, ABOUT_DELAY_MS);
  }

  /** Call it when the page goes out of view. */
  leave(): void {
    this.aboutTimer.cancel();
    // Without `toggle`, which would report a tap on the section.
    if (this.openSection() === 'about') this.openSection.set(null);
  }

  toggle(section: Section): void {
    const opens = this.openSection() !== section;
    this.openSection.set(opens ? section : null);
    this.analytics.track(this.reports().section(SECTION_NAMES[section]));
    if (opens) void this.load(section);
  }

  async load(section: Section): Promise<void> {
    this.sections[section].clear();
    const content = await this.sections[section].load();
    if (content && section === 'about') await this.similar.reload();
  }

  private close(): void {
    const open = this.openSection();
    if (open) this.toggle(open);
  }

  /** Also drops the responses that are still to come. */
  private clear(): void {
    this.aboutTimer.cancel();
    for (const part of [this.title, this.similar, ...Object.values(this.sections)]) part.clear();
  }

  private result<Key extends Block>(block: Key): LatestResult<WidgetAnswers[Key]> {
    return new LatestResult(block, () => this.fetch(block));
  }

  private async fetch<Key extends Block>(
    block: Key,
    paging?: { page_no: string; records_per_page: string },
    institution = '',
  ): Promise<WidgetAnswers[Key]> {
    const attributes = { scholarship_id: this.id, ...paging };
    const { geo_location, ...lists } = await this.scholarships.preferences();
    const preferences = { ...lists, institution_name: [institution], geo_location: geo_location[0] ?? '' };
    return this.slots.content(slotOf(block), block, attributes, preferences);
  }
}
