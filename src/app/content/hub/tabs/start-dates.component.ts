/*
 * Lists the intakes of a course and carries out the action that each one offers. The action is
 * worked out along with the visible rows and comes back to `act` on a click. From there the path
 * leads to an enquiry, to the inbox, or through `loadOipForm` to the offer page. That last path is
 * asynchronous and stops if the student has left the page in the meantime.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { offerQuery } from '@app/courses/public/offer-rules';
import { OfferStart } from '@app/courses/public/offer-start';
import { Icon } from '@app/ui/icon';
import { IonButton } from '@ionic/angular/ion-button';
import type { IntakeRecord, StartDatesTab } from '@wire/detail-tabs';
import { calendarOutline } from 'ionicons/icons';
import { CourseSteps } from '../../course-steps';
import { WidgetContext } from '../../widget-context';
import type { TabEntry } from '../tab-entry';
import { type IntakeAction, intakeAction } from './intake-action';

const DATES_SHOWN_FIRST = 3;

/**
 * Typed as a full Record, so a new action without a label doesn't compile.
 */
const LABELS: Record<IntakeAction, string> = {
  enquire: 'criteriaPage.applyWithUvo',
  check: 'headerPage.OIPCheckIfICan',
  decision: 'headerPage.OIPGetDecision',
  view: 'headerPage.viewOffer',
  pending: 'headerPage.pendingDecision',
};

/** The intakes of a course, each with the one action that fits the student's offer state. */
@Component({
  selector: 'app-start-dates',
  imports: [Icon, IonButton, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './start-dates.component.html',
  styleUrls: ['./tab.css', './start-dates.component.css'],
})
export class StartDatesComponent {
  readonly componentData = input.required<TabEntry<StartDatesTab>>();

  private readonly context = new WidgetContext();
  private readonly steps = new CourseSteps();
  private readonly offerStart = inject(OfferStart);

  protected readonly labels = LABELS;
  protected readonly showsAll = signal(false);
  /**
   * An undefined end makes `slice` return everything. With five intakes the list has three rows at
   * first and five once `showsAll` is set. The action is added to a copy, so the tab data stays as
   * it came.
   */
  protected readonly intakes = computed(() =>
    this.componentData()
      .componentRespData.data.slice(0, this.showsAll() ? undefined : DATES_SHOWN_FIRST)
      .map((intake) => ({ ...intake, action: intakeAction(intake) })),
  );

  private readonly loadOipForm = oneAtATime(
    async ({ completionStatus = '', courseAvailabilityId }: IntakeRecord) => {
      const course = this.steps.courseOf(this.componentData().uvoProviderId);
      // The watch starts before the first wait, so that leaving during `prepareOffer` is noticed.
      const hasLeft = this.context.watchPage();
      // Has to finish before the offer page opens.
      await this.steps.prepareOffer(course, courseAvailabilityId);
      // Without this check a slow preparation would pull the student away from the page they have
      // since moved to. `isShortList` comes after the spread, so it replaces any value from
      // `offerQuery`.
      if (!(await hasLeft()))
        await this.offerStart.openOfferPage({
          ...offerQuery(course, completionStatus),
          isShortList: undefined,
        });
    },
  );
  protected readonly icons = { calendarOutline };

  /**
   * 'check' and 'decision' both reach the last branch and open the same form. 'pending' has a
   * label but does nothing on a click.
   */
  protected act(action: IntakeAction, intake: IntakeRecord): void {
    const { uvoProviderId } = this.componentData();
    if (action === 'enquire')
      this.steps.enquireFromTab('not_new_enquiry_page', uvoProviderId, { pageType: 'start_date' });
    else if (action === 'view') this.steps.navigateToInbox(intake);
    else if (action !== 'pending') void this.loadOipForm(intake);
  }
}
