import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  model,
  output,
} from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import { checkmark, searchOutline } from 'ionicons/icons';
import type { Choice } from './chip-group';
import { Icon } from './icon';

/** A search field, and below it the matching choices that the parent supplies. */
@Component({
  selector: 'uvo-option-search',
  imports: [Icon, IonInput],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <!-- Ionic defers the event also for a debounce of 0, and the older text would then overwrite a fast typist's next key. -->
    <ion-input
      class="uvo-field"
      [class.uvo-wrong]="wrong()"
      [label]="labelId() ? undefined : label()"
      [labelPlacement]="placeholder() ? 'stacked' : 'floating'"
      inputmode="search"
      enterkeyhint="search"
      autocomplete="off"
      [placeholder]="placeholder()"
      [debounce]="delay() || undefined"
      [value]="text()"
      (ionInput)="text.set($event.detail.value ?? '')"
    >
      @if (labelId(); as id) {
        <span slot="label" [id]="id">{{ label() }}</span>
      }
      <uvo-icon slot="end" [of]="icons.searchOutline" />
    </ion-input>
    <ng-content />
    @if (found(); as choices) {
      <ul class="uvo-card" [attr.id]="listId()" [attr.aria-label]="label()">
        <!-- By index: a key may change all hundred rows, and rewriting them is cheaper than replacing them. -->
        @for (choice of choices; track $index) {
          <li>
            <button
              type="button"
              [attr.aria-pressed]="marked().includes(choice.id)"
              [disabled]="unavailable().includes(choice.id)"
              (click)="picked.emit(choice.id)"
            >
              {{ choice.text }}
              @if (marked().includes(choice.id)) {
                <uvo-icon [of]="icons.checkmark" />
              }
            </button>
          </li>
        } @empty {
          <li>
            <p role="status">{{ nothingFound() }}</p>
          </li>
        }
      </ul>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--uvo-space-4);
    }
    button uvo-icon {
      flex: none;
      font-size: 22px;
      color: var(--uvo-blue-600);
    }
    ul {
      margin: 0;
      padding: 0 var(--uvo-space-4);
      list-style: none;
    }
    li {
      scroll-margin-bottom: var(--uvo-space-2);
    }
    li + li {
      border-top: 1px solid var(--uvo-line);
    }
    [role='status'] {
      padding: var(--uvo-space-4) 0;
      color: var(--uvo-ink-2);
    }
    button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      width: 100%;
      min-height: 56px;
      padding: var(--uvo-space-2) 0;
      border: 0;
      font: inherit;
      text-align: start;
      color: inherit;
      background: none;
    }
    button:disabled {
      color: var(--uvo-ink-3);
      text-decoration: line-through;
    }
  `,
})
export class OptionSearch {
  readonly label = input.required<string>();
  /** The element id of the label. */
  readonly labelId = input<string>();
  readonly listId = input<string>();
  readonly placeholder = input('');
  readonly text = model('');
  /** The debounce time before `text` updates, in ms. */
  readonly delay = input(0);
  /** null shows no list at all. */
  readonly found = input.required<readonly Choice[] | null>();
  readonly nothingFound = input.required<string>();
  /** Ids of choices with a tick. */
  readonly marked = input<readonly string[]>([]);
  /** Ids of choices that are listed but can't be picked. */
  readonly unavailable = input<readonly string[]>([]);
  readonly wrong = input(false);
  readonly picked = output<string>();
  protected readonly icons = { checkmark, searchOutline };

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // On a small phone the keyboard leaves no space under the field, so the results would be hidden.
    afterRenderEffect(() => {
      if (this.text()) host.querySelector('li')?.scrollIntoView({ block: 'nearest' });
    });
  }
}
