import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Icon } from '@app/ui/icon';

export interface Fact {
  icon: string;
  /** What the icon means, for screen readers. */
  name?: string;
  /** A fact without text is left out. */
  text: string;
  id?: string | null;
}

/** The figures of a card, under its divider. */
@Component({
  selector: 'app-fact-row',
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @for (fact of facts(); track fact.icon) {
      @if (fact.text) {
        <span class="uvo-fact" [attr.id]="fact.id">
          <uvo-icon [of]="fact.icon" [label]="fact.name" />
          {{ fact.text }}
        </span>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--uvo-space-2) var(--uvo-space-4);
      margin-top: var(--uvo-space-1);
      padding-top: var(--uvo-space-3);
      border-top: 1px solid var(--uvo-line);
    }
    :host(:empty) {
      display: none;
    }
    span {
      gap: 6px;
      font-weight: 600;
      color: var(--uvo-ink);
    }
    uvo-icon {
      color: var(--uvo-ink-3);
    }
  `,
})
export class FactRow {
  readonly facts = input.required<Fact[]>();
}
