import { ChangeDetectionStrategy, Component, computed, input, linkedSignal, model } from '@angular/core';
import type { Choice } from '@app/ui/chip-group';
import { OptionSearch } from '@app/ui/option-search';
import { findOptions } from './option-search';

interface Entry {
  /** The choice that was picked last. It counts again when the student restores its text. */
  picked: Choice | undefined;
  text: string;
}

/** A search field for a long list. Only a picked choice is a value: typing empties it. */
@Component({
  selector: 'app-option-picker',
  imports: [OptionSearch],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { style: 'display: block; min-width: 0' },
  template: `
    <uvo-option-search
      nothingFound="No results found"
      [label]="label()"
      [text]="entry().text"
      [found]="found()"
      [unavailable]="unavailable()"
      (textChange)="type($event)"
      (picked)="pick($event)"
    />
  `,
})
export class OptionPicker {
  readonly label = input.required<string>();
  readonly choices = input.required<readonly Choice[]>();
  /** The id of the picked choice, or the empty string. */
  readonly value = model('');
  /** Lists every choice while the field is empty. */
  readonly listsAll = input(false);
  readonly unavailable = input<readonly string[]>([]);

  private readonly current = computed(() => this.choices().find(({ id }) => id === this.value()), {
    equal: (a, b) => a?.id === b?.id && a?.text === b?.text,
  });

  protected readonly entry = linkedSignal<Choice | undefined, Entry>({
    source: this.current,
    computation: (picked, previous) => {
      const wasEmptiedByTyping = !picked && previous && previous.value.text !== previous.value.picked?.text;
      return wasEmptiedByTyping ? previous.value : { picked, text: picked?.text ?? '' };
    },
  });

  private readonly options = computed(() =>
    this.choices().map((choice) => ({ option_desc: choice.text, choice })),
  );

  protected readonly found = computed(() => {
    const { text } = this.entry();
    if (this.current()) return null;
    if (!text) return this.listsAll() ? this.choices() : null;
    return findOptions(this.options(), text).map(({ choice }) => choice);
  });

  protected type(text: string): void {
    const { picked } = this.entry();
    this.entry.set({ picked, text });
    this.value.set(picked?.text === text && !this.isTaken(picked) ? picked.id : '');
  }

  protected pick(id: string): void {
    this.value.set(id);
  }

  private isTaken({ id }: Choice): boolean {
    return this.unavailable().includes(id);
  }
}
