/*
 * Lets a student answer a question by searching for a country and picking it. The text in the
 * field and the chosen id are separate states: typing clears the choice and brings up matches,
 * while picking sets both and reports the answer. The choice is a list, as the model requires, but
 * holds one id at most after a pick here.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  model,
  untracked,
} from '@angular/core';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { findOptions } from '@app/core/base/forms/option-search';
import { OptionSearch } from '@app/ui/option-search';
import type { OnboardingQuestion } from '@wire/onboarding';
import { idOf } from './questions';

const { event_name, category, screen } = AnalyticsConstants;

/** A country by its name. Only one picked from the list counts, not one that is typed out. */
@Component({
  selector: 'app-country-question',
  imports: [OptionSearch],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-option-search
      label="Enter a country name"
      nothingFound="No results found"
      [text]="text()"
      [found]="found()"
      (textChange)="typed($event)"
      (picked)="pick($event)"
    />
  `,
})
export class CountryQuestion {
  readonly question = input.required<OnboardingQuestion>();
  /** The country's id, or nothing. */
  readonly chosen = model.required<readonly string[]>();

  private readonly analytics = inject(AnalyticsService);

  /** A name that was typed and not picked is gone when the student comes back to the question. */
  protected readonly text = linkedSignal(() => this.nameOf(untracked(this.chosen)[0]));

  protected readonly found = computed(() => {
    // Null means that there is nothing to search for, because a country is picked or the field is
    // empty. An empty list means that the search found no match.
    if (this.chosen().length || !this.text()) return null;
    return findOptions(this.question().options, this.text()).map((option) => ({
      id: idOf(option),
      text: option.option_desc,
    }));
  });

  protected typed(text: string): void {
    // Clearing the choice does not wipe the text, because text reads chosen untracked. If it were
    // tracked, the field would be worked out again from an empty choice. A change of question does
    // work it out again.
    this.chosen.set([]);
    this.text.set(text);
  }

  protected pick(id: string): void {
    // The full name replaces what was typed, so typing part of a name and picking the match leaves
    // the whole name in the field.
    this.text.set(this.nameOf(id));
    this.chosen.set([id]);
    this.analytics.track({
      firebase: [
        event_name.highest_qualification_country,
        { Category: category.onBoard, Label: '', pageName: screen.Onboard },
      ],
      clickStream: [{}, screen.Onboard, ClickStreamEventTypes.OnBoardHighestQualificationSubmitted],
    });
  }

  private nameOf(id: string | undefined): string {
    // No id, or one that is not among the options, gives an empty field.
    return this.question().options.find((option) => idOf(option) === id)?.option_desc ?? '';
  }
}
