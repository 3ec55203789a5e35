/*
 * Keeps the choice made in one group of chips and, for a paged list, how many chips are visible.
 * Both start from the inputs and can then be changed by taps.
 */
import { ChangeDetectionStrategy, Component, computed, input, linkedSignal } from '@angular/core';
import { ChipGroup } from '@app/ui/chip-group';
import { IonButton } from '@ionic/angular/ion-button';
import { type Chips, TOPICS_PER_PAGE } from './filter-choices';

/** A heading with its chips. The popup reads `chosen` when it is submitted. */
@Component({
  selector: 'app-chip-section',
  imports: [ChipGroup, IonButton],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <h2>{{ chips().title }}</h2>
    <uvo-chip-group [label]="chips().title" [choices]="shown()" [many]="many()" [(chosen)]="chosen" />
    @if (limit() < chips().choices.length) {
      <ion-button class="uvo-text" (click)="loadMore()">See more topics</ion-button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--uvo-space-3);
    }
  `,
})
export class ChipSection {
  readonly chips = input.required<Chips>();
  readonly many = input(true);
  /** For the long list of topics. */
  readonly paged = input(false);

  /**
   * Taps overwrite this value, but new `chips` reset it to their own choice.
   */
  readonly chosen = linkedSignal<readonly string[]>(() => this.chips().chosen);
  /**
   * Infinity makes `slice` take the whole list and keeps the button hidden.
   */
  protected readonly limit = linkedSignal(() => (this.paged() ? TOPICS_PER_PAGE : Infinity));
  protected readonly shown = computed(() => this.chips().choices.slice(0, this.limit()));

  protected loadMore(): void {
    // With 25 topics the limit goes from 10 to 20 to 30, and the button disappears after the
    // second tap.
    this.limit.update((limit) => limit + TOPICS_PER_PAGE);
  }
}
