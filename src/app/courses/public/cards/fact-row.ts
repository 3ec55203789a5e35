import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { podiumOutline, ribbonOutline, schoolOutline, walletOutline } from 'ionicons/icons';

export interface Fact {
  icon: 'podium-outline' | 'ribbon-outline' | 'school-outline' | 'wallet-outline';
  /** What the icon means, for screen readers. */
  name?: string;
  /** A fact without text is left out. */
  text: string;
  id?: string | null;
}

/** The figures of a card, under its divider. */
@Component({
  selector: 'app-fact-row',
  imports: [IonIcon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @for (fact of facts(); track fact.icon) {
      @if (fact.text) {
        <span class="uvo-fact" [attr.id]="fact.id">
          <ion-icon [name]="fact.icon" [attr.aria-label]="fact.name" [attr.aria-hidden]="!fact.name" />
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
    ion-icon {
      color: var(--uvo-ink-3);
    }
  `,
})
export class FactRow {
  readonly facts = input.required<Fact[]>();

  constructor() {
    addIcons({ podiumOutline, ribbonOutline, schoolOutline, walletOutline });
  }
}
