import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { Icon } from '@app/ui/icon';
import { checkmarkCircle } from 'ionicons/icons';
import { NO_IDS } from './card-ids';

const FIELDS = [
  ['Scholarship', 'scholarshipAvailable'],
  ['Accommodation', 'campusAccommodationAvailable'],
  ['Internship', 'internshipAvailable'],
] as const;

/** A green tick for each thing that a course or an institution offers. */
@Component({
  selector: 'app-amenities',
  imports: [Icon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @for (name of offered(); track name) {
      <span [attr.id]="ids()(name)">
        <uvo-icon [of]="icons.checkmarkCircle" />{{ 'courseListPage.' + name | translate }}
      </span>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--uvo-space-1) var(--uvo-space-3);
      padding-block: 2px;
      font: var(--uvo-text-label);
      color: var(--uvo-ink-2);
    }
    :host(:empty) {
      display: none;
    }
    span {
      display: flex;
      align-items: center;
      gap: var(--uvo-space-1);
    }
    uvo-icon {
      font-size: 16px;
      color: var(--uvo-ok);
    }
  `,
})
export class Amenities {
  readonly of = input.required<Partial<Record<(typeof FIELDS)[number][1], string>>>();
  readonly ids = input(NO_IDS);

  protected readonly offered = computed(() =>
    FIELDS.filter(([, field]) => this.of()[field] === 'Y').map(([name]) => name),
  );
  protected readonly icons = { checkmarkCircle };
}
