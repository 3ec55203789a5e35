/*
 * Lets the student pick subjects, from chips at first and, after expanding, from a searchable list
 * with the chosen ones as removable chips. The chosen ids and the expanded state are two-way
 * models shared with the parent, while the search text and the ids about to leave the list are
 * local. A tap in the list goes through toggle(), which updates the chosen ids and keeps a newly
 * chosen row visible for a moment. The computed lists then follow from these signals.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, model, signal } from '@angular/core';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import { findSubjects } from '@app/core/base/forms/option-search';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { ChipGroup, toggled } from '@app/ui/chip-group';
import { Icon } from '@app/ui/icon';
import { OptionSearch } from '@app/ui/option-search';
import type { OnboardingOption, OnboardingQuestion } from '@wire/onboarding';
import { close } from 'ionicons/icons';
import { idOf, popularSubjects, shownName } from './questions';

const { uxCamScreen } = AnalyticsConstants;

/** How long a tapped subject stays in the list with its tick. */
const REMOVAL_DELAY_MS = 300;

/**
 * The id has to come from idOf(), because Questionnaire.options() compares the chosen ids with it.
 */
const choiceOf = (option: OnboardingOption) => ({ id: idOf(option), text: shownName(option) });

/** Subjects: the popular ones as chips at first, then all of them in a list that can be searched. */
@Component({
  selector: 'app-subject-question',
  imports: [ChipGroup, Icon, OptionSearch, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (expanded()) {
      <uvo-option-search
        label="Search for subjects"
        nothingFound="No matches found"
        [delay]="500"
        [text]="searched()"
        [found]="listed()"
        [marked]="chosen()"
        (textChange)="search($event)"
        (picked)="toggle($event)"
      >
        @if (chips().length) {
          <div class="chips">
            @for (chip of chips(); track chip.id) {
              <button
                type="button"
                class="uvo-chip"
                aria-pressed="true"
                [attr.aria-label]="'Remove ' + chip.text"
                (click)="toggle(chip.id)"
              >
                {{ chip.text }}<uvo-icon [of]="icons.close" />
              </button>
            }
          </div>
        }
        @if (listed()) {
          <p>{{ (searched() ? 'onboardPage.matching' : 'onboardPage.chooseFromList') | translate }}</p>
        }
      </uvo-option-search>
    } @else {
      <uvo-chip-group [many]="true" [label]="question().label" [choices]="popular()" [(chosen)]="chosen" />
      <button type="button" class="uvo-link" (click)="expand()">
        {{ 'onboardPage.allSubjects' | translate }}
      </button>
    }
  `,
  styles: `
    .chips {
      display: flex;
      flex-wrap: wrap;
      gap: var(--uvo-space-3) var(--uvo-space-2);
    }
    .uvo-link {
      min-height: 44px;
      margin-top: var(--uvo-space-3);
    }
    p {
      color: var(--uvo-ink-2);
    }
  `,
})
export class SubjectQuestion {
  readonly question = input.required<OnboardingQuestion>();
  /** Ids, in the order of the taps. */
  readonly chosen = model.required<readonly string[]>();
  /**
   * Set to true by expand(); nothing in this component sets it back to false.
   */
  readonly expanded = model.required<boolean>();

  private readonly analytics = inject(AnalyticsService);

  protected readonly searched = signal('');
  /**
   * Chosen ids that listed() still offers until the timer in toggle() takes them out.
   */
  private readonly leaving = signal<readonly string[]>([]);

  protected readonly popular = computed(() => popularSubjects(this.question().options).map(choiceOf));
  /**
   * Null means that there is nothing to offer although subjects exist for the search, and it also
   * hides the line of text above the list. If the matches are "law" and "art" and only "law" is
   * chosen, "art" remains; once both are chosen and their delay is over, the result is null.
   */
  protected readonly listed = computed(() => {
    const matches = findSubjects(this.question().options, this.searched()).map(choiceOf);
    const offered = matches.filter(({ id }) => !this.chosen().includes(id) || this.leaving().includes(id));
    // An empty list says "No matches found", which is wrong when all matches are chosen.
    return offered.length || (this.searched() && !matches.length) ? offered : null;
  });
  /**
   * Walks through the chosen ids, not the options, so that the chips stand in the order of the
   * taps. An id without a matching option simply gives no chip.
   */
  protected readonly chips = computed(() => {
    const all = this.question().options.map(choiceOf);
    return this.chosen().flatMap((id) => all.filter((choice) => choice.id === id));
  });
  protected readonly icons = { close };

  protected expand(): void {
    this.expanded.set(true);
    this.analytics.track({
      uxcamScreen: uxCamScreen.onBoardSubject,
      uxcam: UxCamEvents.onboarding_all_subjects,
    });
  }

  protected search(text: string): void {
    this.searched.set(text);
    // Clearing the search reports the screen but no search event.
    this.analytics.track({
      uxcamScreen: uxCamScreen.onBoardSubject,
      uxcam: text ? [UxCamEvents.onboarding_subjects_search, { keyword_searched: text }] : undefined,
    });
  }

  protected toggle(id: string): void {
    this.chosen.update((chosen) => toggled(chosen, id));
    // The id is gone after the update when the tap removed the subject. listed() then offers it
    // again at once, so no delay is needed.
    if (!this.chosen().includes(id)) return;
    this.leaving.update((ids) => [...ids, id]);
    // Ends the delay for this id alone, as other subjects may have been tapped meanwhile. If the
    // student has removed the subject again by then, its row stays, because subjects that aren't
    // chosen are offered anyway.
    setTimeout(() => this.leaving.update((ids) => ids.filter((one) => one !== id)), REMOVAL_DELAY_MS);
  }
}
