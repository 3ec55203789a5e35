/*
 * Shows one entry of a list of costs and lets the student switch between the entries by currency.
 * The entry marked active supplies the title and the first choice; after that `chosen` decides
 * which amount is shown.
 */
import { ChangeDetectionStrategy, Component, computed, input, linkedSignal } from '@angular/core';
import { SelectField } from '@app/ui/select-field';
import type { CostsTab } from '@wire/detail-tabs';
import type { TabEntry } from '../tab-entry';

/** One cost at a time, in the currency that the student picks. The backend has done the converting. */
@Component({
  selector: 'app-costs',
  imports: [SelectField],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { id: 'courseDetail-cost' },
  template: `
    <p id="cost-title" class="quiet">{{ costs()[titleIndex()]?.title }}</p>
    <p id="cost-currency" aria-live="polite">{{ shown()?.currency }} {{ shown()?.cost }}</p>
    <uvo-select-field id="cost-selectCost" label="Currency" [choices]="choices()" [(value)]="chosen" />
  `,
  styleUrl: './tab.css',
  styles: `
    #cost-currency {
      margin-top: calc(-1 * var(--uvo-space-2));
      font: var(--uvo-text-display);
      color: var(--uvo-navy-900);
    }
  `,
})
export class CostsComponent {
  readonly componentData = input.required<TabEntry<CostsTab>>();

  protected readonly costs = computed(() => this.componentData().componentRespData.data);
  /**
   * Is -1 when no entry is active; the title is then empty and nothing is chosen at first.
   */
  protected readonly titleIndex = computed(() => this.costs().findIndex(({ active }) => active === true));
  /**
   * The position serves as the id, so entries with equal currency titles stay distinct.
   */
  protected readonly choices = computed(() =>
    this.costs().map(({ currencyTitle }, index) => ({ id: String(index), text: currencyTitle })),
  );
  /**
   * The select field can write to it, but new tab data sets it back to the active entry.
   */
  protected readonly chosen = linkedSignal(() => this.choices()[this.titleIndex()]?.id ?? '');
  protected readonly shown = computed(() => this.costs().find((_, index) => String(index) === this.chosen()));
}
