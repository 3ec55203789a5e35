import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  model,
  output,
  signal,
} from '@angular/core';
import { Timer } from '@app/core/base/async/timer';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { OptionSearch } from '@app/ui/option-search';
import { type Country, countrySearch } from './passport-rules';

const TYPING_PAUSE_MS = 500;
/** A tap on a country takes the focus away first, and must find the list still there. */
const LEAVE_DELAY_MS = 200;

/** A text field that suggests countries while the student types. */
@Component({
  selector: 'app-nationality-field',
  imports: [OptionSearch, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(focusout)': 'onSearchBlur($event)' },
  template: `
    <uvo-option-search
      [label]="'passportForm.nationality' | translate"
      [nothingFound]="'passportForm.noResults' | translate"
      [wrong]="wrong()"
      [text]="value()"
      [found]="found()"
      (textChange)="ajaxSearchNationality($event)"
      (picked)="countrySelection($event)"
    />
  `,
})
export class NationalityField {
  readonly countries = input.required<Country[]>();
  readonly value = model.required<string>();
  readonly wrong = input(false);
  /** The student has picked a country or left the field. */
  readonly settled = output<void>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** Null while the list is closed. */
  private readonly searchVal = signal<string | null>(null);
  /** Each delayed step cancels the one before it. */
  private readonly nextStep = new Timer();

  protected readonly found = computed(() => {
    const text = this.searchVal();
    return text === null
      ? null
      : countrySearch(this.countries(), text).map((name) => ({ id: name, text: name }));
  });

  protected ajaxSearchNationality(text: string): void {
    this.value.set(text);
    this.nextStep.start(() => this.searchVal.set(text), TYPING_PAUSE_MS);
  }

  protected countrySelection(name: string): void {
    this.value.set(name);
    this.nextStep.start(() => this.settle(), 0);
  }

  protected onSearchBlur({ relatedTarget }: FocusEvent): void {
    if (!this.host.contains(relatedTarget as Node | null))
      this.nextStep.start(() => this.settle(), LEAVE_DELAY_MS);
  }

  private settle(): void {
    this.searchVal.set(null);
    this.settled.emit();
  }
}
