import { computed, signal } from '@angular/core';
import type { OnboardingOption, OnboardingQuestion } from '@wire/onboarding';
import type { UserPreferences } from '@wire/preferences';
import { asksForCountry, idOf, popularSubjects, preferencesFrom, type Slide } from './questions';

/** The slides, the one in view, and what the student has chosen so far. */
export class Questionnaire {
  readonly slides = signal<Slide[]>([]);
  readonly current = signal(0);
  readonly slide = computed(() => this.slides()[this.current()]);

  /** By question: the ids of the chosen options, in the order of the taps. */
  private readonly chosen = signal<Record<string, readonly string[]>>({});
  /** The student has asked for more than the popular subjects. */
  readonly allSubjects = signal(false);

  readonly isAnswered = computed(
    () => this.slide()?.questions.every((question) => this.ids(question).length) ?? false,
  );
  readonly preferences = computed<Partial<UserPreferences>>(() => {
    const questions = this.slides().flatMap(({ questions }) => questions);
    return Object.assign(
      {},
      ...questions.map((question) => preferencesFrom(question.mappingField, this.options(question))),
    );
  });
  /** True when no slide follows, or only the country question that this student skips. */
  readonly isLast = computed(() => {
    const following = this.slides()[this.current() + 1];
    return !following || (following.kind === 'country' && !asksForCountry(this.preferences()));
  });

  ids({ questionId }: OnboardingQuestion): readonly string[] {
    return this.chosen()[questionId] ?? [];
  }

  choose({ questionId }: OnboardingQuestion, ids: readonly string[]): void {
    this.chosen.update((chosen) => ({ ...chosen, [questionId]: ids }));
  }

  /** The chosen options, in the order in which they are listed. */
  options(question: OnboardingQuestion): OnboardingOption[] {
    const isShort = question.mappingField === 'subject' && !this.allSubjects();
    const listed = isShort ? popularSubjects(question.options) : question.options;
    return listed.filter((option) => this.ids(question).includes(idOf(option)));
  }
}
