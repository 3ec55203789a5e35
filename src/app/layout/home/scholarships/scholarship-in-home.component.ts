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
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { type ComponentData, componentRequest } from '@app/core/api/component-data/component-data';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { userPreferenceBlock } from '@app/core/student/preferences/study-preferences';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { paths } from '@app/core/base/routing/paths';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { ScholarshipTile, scholarshipTileOf } from '@app/ui/scholarship-tile';
import { SectionHeading } from '@app/ui/section-heading';
import { Slider } from '@app/ui/slider';
import type { MicroComponentRequest } from '@wire/component-data';
import type { ScholarshipRecord } from '@wire/scholarships';

const { event_name, category, action, screen } = AnalyticsConstants;

const MODULE = 'app-module';
const LISTING = 'scholarship-listing';
const PLACEHOLDERS: undefined[] = [undefined, undefined];

/** The first scholarships of the list that the scholarships page shows. */
@Component({
  selector: 'app-scholarship-in-home',
  imports: [ScholarshipTile, SectionHeading, Slider],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-section-heading title="Popular scholarships" more="See all" (moreTapped)="navToScholarshipList()" />
    <uvo-slider>
      @for (record of scholarshipDetails(); track $index) {
        <uvo-scholarship-tile
          class="swiper-slide"
          criteriaLabel="Eligibility criteria:"
          [scholarship]="tiles()[$index]"
          (opened)="record && onCardClick(record)"
        />
      }
    </uvo-slider>
  `,
})
export class ScholarshipInHomeComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();

  private readonly microService = inject(MicroService);
  private readonly analytics = inject(AnalyticsService);
  private readonly storage = inject(KeyValueStorage);
  private readonly router = inject(Router);

  protected readonly scholarshipDetails = signal<(ScholarshipRecord | undefined)[]>(PLACEHOLDERS);
  protected readonly tiles = computed(() =>
    this.scholarshipDetails().map((record) => record && scholarshipTileOf(record)),
  );

  async ngOnInit(): Promise<void> {
    try {
      this.scholarshipDetails.set(await this.loadScholarship(1));
    } catch (error) {
      reportFailure('Loading scholarships', error);
      this.scholarshipDetails.set([]);
    }
  }

  protected navToScholarshipList(): void {
    void this.router.navigateByUrl(paths.scholarships);
  }

  protected onCardClick({ scholarship_id: scholarshipId }: ScholarshipRecord): void {
    void this.router.navigate([paths.scholarshipDetails], { queryParams: { scholarshipId } });
    this.analytics.track({
      firebase: [
        event_name.popular_scholarship_pod,
        {
          Category: category.scholarship_homepage,
          Label: '',
          Action: action.on_click,
          pagename: screen.home_screen,
        },
      ],
      clickStream: [
        {
          pageName: screen.home_screen,
          sectionName: 'Popular scholarship',
          functionalityName: 'Scholarship',
          scholarshipID: scholarshipId,
        },
        screen.home_screen,
        ClickStreamEventTypes.ScholarshipTileClicked,
      ],
    });
  }

  private async loadScholarship(pageNo: number): Promise<ScholarshipRecord[]> {
    const request = await this.requestFor(pageNo);
    const page = await this.microService.getComponentContent(request, 'scholarship');
    return page?.records ?? [];
  }

  /** The list belongs to the scholarships page: the layout describes it there. */
  private async requestFor(pageNo: number): Promise<MicroComponentRequest> {
    const layout = await this.storage.get('pageLayout');
    const page = layout?.find(({ pageName }) => pageName === LISTING);
    const descriptor = page?.[`app-page-${LISTING}`]?.['1']?.[MODULE]?.['1'];
    if (!descriptor) throw new ExpectedFailure('The layout has no list of scholarships');
    const countryCode = (await this.storage.get('countryCode')) ?? '';
    return {
      ...componentRequest(
        { moduleName: MODULE, moduleData: [descriptor], pageName: LISTING },
        { page_no: pageNo, records_per_page: '5' },
      ),
      geographic_id: countryCode,
      user_preference: userPreferenceBlock(await this.storage.get('UserPreferences'), countryCode),
    };
  }
}
