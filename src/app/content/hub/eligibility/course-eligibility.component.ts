/*
 * Shows the entry requirements from the page's data first, and fetches them anew when the student
 * picks another country. `record` feeds the country list and the two lists of tests, so replacing
 * it updates all of them together. While a request runs, the chosen country is kept apart from the
 * one on display, and only the newest request may change what is shown.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { componentEntry, componentRequest } from '@app/core/api/component-data/component-data';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { Popups } from '@app/core/base/overlay/popups';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { session } from '@app/core/base/storage/text-store';
import { UiUtilService } from '@app/core/ui-util.service';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { Icon } from '@app/ui/icon';
import { SelectField } from '@app/ui/select-field';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import type { EligibilityRecord, EligibilityTab } from '@wire/detail-tabs';
import { chevronDown } from 'ionicons/icons';
import { CourseSteps } from '../../course-steps';
import { ownIds } from '../../page-route';
import { WidgetContext } from '../../widget-context';
import type { TabEntry } from '../tab-entry';
import { SubjectPopupComponent } from './subject-popup.component';
import { admissionTests, englishTests } from './test-rows';
import { TestScoresComponent } from './test-scores.component';

interface Country {
  id: string;
  text: string;
}

/** The entry requirements of a course, for one country of qualification at a time. */
@Component({
  selector: 'app-course-eligibility',
  imports: [Icon, IonSpinner, SelectField, TestScoresComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './course-eligibility.component.html',
  styleUrls: ['../tabs/tab.css', './requirements.css', './course-eligibility.component.css'],
})
export class CourseEligibilityComponent {
  readonly componentData = input.required<TabEntry<EligibilityTab>>();

  private readonly context = new WidgetContext();
  private readonly steps = new CourseSteps();
  private readonly popups = inject(Popups);
  private readonly storage = inject(KeyValueStorage);
  private readonly uiUtil = inject(UiUtilService);
  /**
   * Each `start()` returns a check that tells whether that request is still the newest.
   */
  private readonly loads = new NewestOnly();

  /**
   * Begins with the record of the input and returns to it when the input changes, yet stays
   * writable, so that `changeCountry` can put a fetched record in its place.
   */
  protected readonly record = linkedSignal(() => this.componentData().componentRespData.data[0]);
  /** The country that `record` is for. The slider has asked for the one that the student is in. */
  private readonly shownCountry = signal<Country>({ id: '', text: '' });
  /** The student's choice, while its requirements are on their way. */
  protected readonly pendingCountry = signal<Country | null>(null);
  /**
   * The choice shows at once; if its request fails, clearing `pendingCountry` brings back the
   * country whose requirements are still on display.
   */
  protected readonly country = computed(() => this.pendingCountry() ?? this.shownCountry());
  /**
   * Comes from the record on display, so a fetched record brings its own list. A record without
   * countries gives an empty one.
   */
  protected readonly countries = computed(() =>
    (this.record()?.appReleasedCountries?.value ?? []).map((one) => ({
      id: one.country_code,
      text: one.country,
    })),
  );
  protected readonly english = computed(() =>
    englishTests(this.record()?.englishLanguageProficiencyTestRule),
  );
  protected readonly admission = computed(() => admissionTests(this.record()?.admissionTestRule));
  protected readonly showsOtherTests = signal(false);
  protected readonly icons = { chevronDown };

  constructor() {
    // Until both values are read from storage, the country has an empty id and text. The stored
    // `siteId` serves as the text.
    void Promise.all([this.storage.get('countryCode'), this.storage.get('siteId')]).then(([id, text]) =>
      this.shownCountry.set({ id: id ?? '', text: text ?? '' }),
    );
  }

  /**
   * A code that is not in the list is ignored. If the student picks A and then B, the answer for A
   * finds `isNewest()` false and changes nothing, even when it arrives last; B's answer sets the
   * record and the country.
   */
  protected async changeCountry(code: string): Promise<void> {
    const country = this.countries().find(({ id }) => id === code);
    if (!country) return;
    const isNewest = this.loads.start();
    this.pendingCountry.set(country);
    try {
      const record = await this.getCoursesEligibilityData(code);
      if (!isNewest()) return;
      // Set together and only after success, so that the country named is the one the requirements
      // belong to.
      this.record.set(record);
      this.shownCountry.set(country);
    } catch (error) {
      reportFailure('Loading entry requirements', error);
      // The failure is reported in any case, but the student hears of it only if no newer choice
      // has replaced this one and the page is still in view.
      if (isNewest() && this.context.isOnPageInView) void this.uiUtil.showToastbyKey('commonPage.wentWrong');
    }
    // An outdated request must not clear this, as it holds the newer choice by then.
    if (isNewest()) this.pendingCountry.set(null);
  }

  protected navigateToEnq(): void {
    this.steps.enquireFromTab('tivrel_no_course_available', this.componentData().uvoProviderId);
  }

  protected showSubjectPopuup(subjectList: string[]): void {
    const options = { label: 'Subject list', inputs: { subjectList }, hidesBell: true };
    void this.popups.openModal(SubjectPopupComponent, options);
  }

  /**
   * `study_country` is the country chosen, while `geo_country_code` remains the one in storage.
   * The answer has the same shape as the page's own data, and its first record is taken.
   */
  private async getCoursesEligibilityData(study_country: string): Promise<EligibilityRecord> {
    const data = this.componentData();
    const { params, query } = this.context.route;
    const request = componentRequest(data, {
      ...ownIds(data),
      study_country,
      list_id: query.listId,
      list_type_id: query.listTypeId,
      opportunity_id: params.opportunityId,
      geo_country_code: await this.storage.get('countryCode'),
      correlation_id: session.get('correlation_id'),
    });
    const answer = await this.context.ask(request);
    const record = componentEntry(answer, data.moduleName, 'course-eligibility-component')?.data?.[0];
    // Throwing leaves the old record in place, because `changeCountry` sets the new one only after
    // this returns.
    if (!record) throw new ExpectedFailure('The response has no entry requirements');
    return record;
  }
}
