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
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { ScholarshipList } from '@app/core/api/scholarships/scholarship-list';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { paths } from '@app/core/base/routing/paths';
import { ScholarshipTile, scholarshipTileOf } from '@app/ui/scholarship-tile';
import { SectionHeading } from '@app/ui/section-heading';
import { Slider } from '@app/ui/slider';
import type { ScholarshipRecord } from '@wire/scholarships';

const { event_name, category, action, screen } = AnalyticsConstants;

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

  private readonly scholarships = inject(ScholarshipList);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);

  protected readonly scholarshipDetails = signal<(ScholarshipRecord | undefined)[]>(PLACEHOLDERS);
  protected readonly tiles = computed(() =>
    this.scholarshipDetails().map((record) => record && scholarshipTileOf(record)),
  );

  async ngOnInit(): Promise<void> {
    try {
      this.scholarshipDetails.set((await this.scholarships.page(1)).items);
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
}
