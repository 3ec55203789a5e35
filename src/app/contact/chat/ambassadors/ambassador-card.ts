/*
 * Shows an ambassador's summary as a card. The name and the profile button both emit `opened`,
 * which leaves the reaction to the parent, while the chat button is given the ambassador itself.
 * The tag and the facts come from `cardLines`, the rest straight from the summary.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { Icon } from '@app/ui/icon';
import { IonButton } from '@ionic/angular/ion-button';
import type { AmbassadorSummary } from '@wire/chat';
import { businessOutline } from 'ionicons/icons';
import { Avatar } from '../ui/avatar';
import { cardLines } from './ambassador';
import { ChatWithMeBtnComponent } from './chat-with-me-btn.component';

/**
 * Avatar and text share the first row, and the actions span both columns through 1 / -1. With
 * minmax(0, 1fr) the text column can get narrower than its longest word, so that a long name does
 * not widen the grid. Despite its name, ambsdrId receives the whole summary. Facts are tracked by
 * index, so two with the same text do not clash.
 */
@Component({
  selector: 'app-ambassador-card',
  imports: [Avatar, ChatWithMeBtnComponent, Icon, IonButton],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'uvo-card' },
  template: `
    @let person = ambassador();
    <app-avatar [src]="person.avatar" [countryCode]="person.countryCode" />
    <div class="about">
      <h2>
        <button type="button" class="uvo-tile-open" (click)="opened.emit()">{{ person.name }}</button>
      </h2>
      @if (lines().tag; as tag) {
        <span class="uvo-tag">{{ tag }}</span>
      }
      <p class="uvo-fact"><uvo-icon [of]="institutionIcon" />{{ person.universityName }}</p>
      @for (fact of lines().facts; track $index) {
        <p class="uvo-fact">
          @if (fact.icon) {
            <uvo-icon [of]="fact.icon" />
          }
          {{ fact.text }}
        </p>
      }
    </div>
    <div class="actions">
      <ion-button class="uvo-text" (click)="opened.emit()">View my profile</ion-button>
      <app-chat-with-me-btn [ambsdrId]="person" />
    </div>
  `,
  styles: `
    :host {
      --avatar-size: 64px;
      position: relative;
      display: grid;
      grid-template-columns: auto minmax(0, 1fr);
      gap: var(--uvo-space-3) var(--uvo-space-4);
      padding: var(--uvo-space-4);
    }
    h2 {
      font: var(--uvo-text-card);
    }
    .about {
      display: grid;
      justify-items: start;
      gap: 6px;
    }
    uvo-icon {
      pointer-events: none;
    }
    .actions {
      position: relative;
      grid-column: 1 / -1;
      display: flex;
      flex-wrap: wrap;
      gap: var(--uvo-space-2);
    }
    .actions > * {
      flex: 1 1 auto;
    }
  `,
})
export class AmbassadorCard {
  readonly ambassador = input.required<AmbassadorSummary>();
  /**
   * Carries no value, as the parent knows which ambassador it bound to this card.
   */
  readonly opened = output<void>();

  /**
   * A field, because the template cannot reach an imported constant by itself.
   */
  protected readonly institutionIcon = businessOutline;
  /**
   * The template reads this for the tag and again for the facts; computed keeps that to one call
   * of cardLines until the ambassador changes.
   */
  protected readonly lines = computed(() => cardLines(this.ambassador()));
}
