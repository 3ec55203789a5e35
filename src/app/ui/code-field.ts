import {
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  input,
  output,
  viewChildren,
} from '@angular/core';

/**
 * A box for each digit of a code. A typed digit replaces the old one and moves the focus on; a pasted code fills them
 * all.
 */
@Component({
  selector: 'uvo-code-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'group', '[attr.aria-label]': 'label()' },
  template: `
    @for (place of places(); track place) {
      <input
        #box
        type="text"
        inputmode="numeric"
        class="uxcam-occlude"
        [id]="idPrefix() + place"
        [autocomplete]="place ? 'off' : 'one-time-code'"
        [attr.aria-label]="'Digit ' + (place + 1) + ' of ' + places().length"
        [attr.aria-invalid]="wrong()"
        (focus)="box.select()"
        (click)="box.select()"
        (input)="fill(place, box.value)"
        (paste)="paste($event)"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-auto-flow: column;
      grid-auto-columns: 1fr;
      gap: var(--uvo-space-2);
      max-width: 340px;
    }
    input {
      min-width: 0;
      min-height: 60px;
      padding: 0;
      border: 1.5px solid var(--uvo-line-strong);
      border-radius: var(--uvo-radius-field);
      font: var(--uvo-text-section);
      font-variant-numeric: tabular-nums;
      text-align: center;
      color: var(--uvo-ink);
      background: var(--uvo-surface);
    }
    input:focus {
      border-color: var(--uvo-blue-600);
      outline: 3px solid var(--uvo-blue-100);
      outline-offset: 0;
    }
    [aria-invalid='true'] {
      border-color: var(--uvo-bad);
    }
  `,
})
export class CodeField {
  readonly label = input.required<string>();
  readonly length = input(6);
  readonly wrong = input(false);
  readonly idPrefix = input('otp');
  /** Emits the whole code at each change. */
  readonly changed = output<string>();

  protected readonly places = computed(() => Array.from({ length: this.length() }, (_, place) => place));
  private readonly boxes = viewChildren<ElementRef<HTMLInputElement>>('box');

  clear(): void {
    this.empty();
    this.tell();
  }

  protected paste(event: ClipboardEvent): void {
    event.preventDefault();
    const text = event.clipboardData?.getData('text/plain') ?? '';
    if (!/\d/.test(text)) return;
    this.empty();
    this.fill(0, text);
  }

  /** A phone's keyboard that offers the code of a message enters all digits into one box. */
  protected fill(from: number, text: string): void {
    const digits = text.replace(/\D/g, '');
    const boxes = this.boxes().slice(from, from + (digits.length || 1));
    for (const [at, { nativeElement: box }] of boxes.entries()) box.value = digits[at] ?? '';
    if (digits) this.boxes()[Math.min(from + digits.length, this.length() - 1)]?.nativeElement.focus();
    this.tell();
  }

  private empty(): void {
    for (const { nativeElement: box } of this.boxes()) box.value = '';
  }

  private tell(): void {
    this.changed.emit(
      this.boxes()
        .map(({ nativeElement }) => nativeElement.value)
        .join(''),
    );
  }
}
