import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { ScholarshipTile, scholarshipTileOf } from '@app/ui/scholarship-tile';
import type { ScholarshipRecord } from '@wire/scholarships';

/** Scholarship tiles at full width, followed by placeholders while more are loading. Put it into a `uvo-card-list`. */
@Component({
  selector: 'app-scholarship-cards',
  imports: [ScholarshipTile],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @for (record of records(); track $index) {
      <uvo-scholarship-tile
        criteriaLabel="Eligibility criteria:"
        [id]="idPrefix() + $index"
        [idPrefix]="idPrefix() + $index"
        [scholarship]="tiles()[$index]"
        (opened)="opened.emit(record)"
      />
    }
    @if (loading()) {
      <uvo-scholarship-tile />
      <uvo-scholarship-tile />
      <uvo-scholarship-tile />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    uvo-scholarship-tile {
      --uvo-tile-width: 100%;
    }
  `,
})
export class ScholarshipCardsComponent {
  readonly records = input.required<ScholarshipRecord[]>();
  readonly loading = input.required<boolean>();
  readonly idPrefix = input.required<string>();
  readonly opened = output<ScholarshipRecord>();

  protected readonly tiles = computed(() => this.records().map(scholarshipTileOf));
}
