/*
 * Turns one title entry into a row of facts and a list of feature lines. The location, date and
 * cost are buttons that report the tap and then ask the shared utility service to switch to a tab;
 * rank, study level and features are plain text. Everything shown is computed from the `course`
 * input, so a new entry redraws it without further calls.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { feeText } from '@app/core/base/formats/fee-text';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UtilityService } from '@app/core/utility.service';
import { rankText } from '@app/courses/public/course-texts';
import { Icon } from '@app/ui/icon';
import type { HeaderTitleEntry } from '@wire/detail-header';
import {
  calendarOutline,
  checkmarkCircle,
  locationOutline,
  podiumOutline,
  schoolOutline,
  walletOutline,
} from 'ionicons/icons';
import { injectPageRoute } from '../../page-route';
import { courseTap, firebaseClick, titledCourse } from '../../reports';
import { startDateText } from './title-entry';

/** The facts that lead to a tab of the criteria module; `tab` is its position there. */
const LINKS = {
  location: { tab: '3', icon: locationOutline, event: 'course_detail_icon_location', name: 'Location' },
  date: { tab: '0', icon: calendarOutline, event: 'course_detail_icon_start_date', name: 'Start date' },
  cost: { tab: '1', icon: walletOutline, event: 'course_detail_icon_cost', name: 'Cost' },
};
/**
 * The entries of `LINKS` have the same string fields, so the type of one stands for them all. A
 * field added to another entry is unknown here until `cost` has it too.
 */
type Link = (typeof LINKS)['cost'];

/**
 * Each row holds the field of the course to test, the ending of the element's id, and the label's
 * translation key. `as const` keeps the field names literal, which lets `features` index the
 * course with them.
 */
const FEATURES = [
  ['scholarshipAvailable', 'scholarship', 'courseListPage.Scholarshipavailable'],
  ['campusAccommodationAvailable', 'accomadtion', 'courseListPage.Accommodationavailable'],
  ['internshipAvailable', 'internship', 'courseListPage.Internshipopportunitiesavailable'],
] as const;

/** The key facts and the feature lines under a course's title. */
@Component({
  selector: 'app-course-facts',
  imports: [Icon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="facts">
      @for (link of links(); track link.id) {
        <button type="button" [id]="idPrefix() + link.id" (click)="goToComponent(link)">
          <uvo-icon [of]="link.icon" />{{ link.text }}
        </button>
      }
      <p>
        <uvo-icon [of]="icons.podiumOutline" label="World ranking" />
        {{ rank() || ('courseListPage.notAvailableText' | translate) }}
      </p>
      @if (course().studyLevelDescription; as level) {
        <p [id]="idPrefix() + 'studylevel'"><uvo-icon [of]="icons.schoolOutline" />{{ level }}</p>
      }
    </div>
    @for (feature of features(); track feature[0]) {
      <p class="feature" [id]="idPrefix() + feature[1]">
        <uvo-icon [of]="icons.checkmarkCircle" />{{ feature[2] | translate }}
      </p>
    }
  `,
  styleUrl: './course-facts.component.css',
})
export class CourseFactsComponent {
  readonly course = input.required<HeaderTitleEntry>();
  /**
   * Put before the ids of the elements, to tell several courses on one page apart: with 'x-' the
   * cost button gets the id 'x-cost'.
   */
  readonly idPrefix = input('');

  private readonly route = injectPageRoute();
  private readonly analytics = inject(AnalyticsService);
  private readonly utilityService = inject(UtilityService);

  protected readonly rank = computed(() => rankText(this.course()));
  /**
   * Only an exact 'Y' shows a feature; a missing field counts as no.
   */
  protected readonly features = computed(() => FEATURES.filter(([field]) => this.course()[field] === 'Y'));
  /**
   * A fact without text gets no button. The location needs both city and country, and a start date
   * such as "September 2025" gives an empty text from `startDateText`, so its button is left out
   * as well.
   */
  protected readonly links = computed(() => {
    const { cityName, countryName, startDate } = this.course();
    return [
      { id: 'location', ...LINKS.location, text: cityName && countryName && `${cityName}, ${countryName}` },
      { id: 'date', ...LINKS.date, text: startDateText(startDate) },
      { id: 'cost', ...LINKS.cost, text: feeText(this.course().currency, this.course().cost) },
    ].filter(({ text }) => text);
  });
  protected readonly icons = { checkmarkCircle, podiumOutline, schoolOutline };

  /**
   * `triggerMethod` takes no argument, so the tab's position has to be in `index` before the call.
   * For the cost button that is '1'.
   */
  protected goToComponent({ tab, event, name }: Link): void {
    this.analytics.track({
      firebase: firebaseClick(event, 'course detailed'),
      clickStream: courseTap(name, 'FeatureIconClicked', titledCourse(this.course(), this.route)),
    });
    this.utilityService.index = tab;
    this.utilityService.triggerMethod();
  }
}
