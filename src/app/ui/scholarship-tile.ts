import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { checkmarkCircle } from 'ionicons/icons';
import { Icon } from './icon';

interface ScholarshipTileTexts {
  title: string;
  institution: string;
  /** How much it pays; empty when unknown. */
  funding: string;
  /** The eligibility criteria, one a line. */
  criteria?: string[] | null;
  /** The suffix of each line's element id. */
  criteriaIds?: string[];
}

type ScholarshipField =
  | 'scholarship_name'
  | 'institution_name'
  | 'funding_type'
  | 'country_of_residence'
  | 'level_of_study'
  | 'subject_area';

const CRITERIA = [
  ['country_of_residence', 'country'],
  ['level_of_study', 'SL'],
  ['subject_area', 'SA'],
] as const;

export function scholarshipTileOf(record: Partial<Record<ScholarshipField, string>>): ScholarshipTileTexts {
  const present = CRITERIA.filter(([field]) => record[field]);
  return {
    title: record.scholarship_name ?? '',
    institution: record.institution_name ?? '',
    funding: record.funding_type ?? '',
    criteria: present.map(([field]) => record[field] ?? ''),
    criteriaIds: present.map(([, id]) => id),
  };
}

/** Card of a scholarship. Without one it is a placeholder. */
@Component({
  selector: 'uvo-scholarship-tile',
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'uvo-card uvo-tile' },
  template: `
    <div class="uvo-tile-text">
      @if (scholarship(); as scholarship) {
        <h3 [attr.id]="partId('Cname')">
          <button type="button" class="uvo-tile-open" (click)="opened.emit()">
            <span>{{ scholarship.title }}</span>
          </button>
        </h3>
        <p class="uvo-fact" [attr.id]="partId('Iname')">{{ scholarship.institution }}</p>
        @if (scholarship.funding; as text) {
          <span class="uvo-tag" [attr.id]="partId('FT')">{{ text }}</span>
        }
        @if (scholarship.criteria?.length) {
          <div class="criteria">
            <p class="uvo-fact">{{ criteriaLabel() }}</p>
            @for (line of scholarship.criteria; track $index) {
              <p class="uvo-fact" [attr.id]="partId(scholarship.criteriaIds?.[$index])">
                <uvo-icon [of]="icons.checkmarkCircle" />{{ line }}
              </p>
            }
          </div>
        }
      } @else {
        <span class="uvo-bone" style="width: 80%"></span>
        <span class="uvo-bone" style="width: 60%"></span>
        <span class="uvo-bone tag"></span>
        <div class="criteria" aria-hidden="true">
          @for (line of [1, 2, 3, 4]; track line) {
            <span class="uvo-bone"></span>
          }
        </div>
      }
    </div>
  `,
  styles: `
    :host {
      --uvo-tile-width: min(18.75rem, var(--uvo-tile-max-width));
    }
    .uvo-tile-text {
      min-height: calc(2 * 1.3 * 1.0625rem + 5 * 1.4 * 0.875rem + 26px + 64px);
      padding: var(--uvo-space-4);
    }
    .uvo-tag {
      align-self: start;
    }
    .criteria {
      display: grid;
      gap: var(--uvo-space-1);
      margin-top: auto;
    }
    uvo-icon {
      color: var(--uvo-ok);
    }
    .uvo-bone {
      height: 16px;
      margin: 2px 0;
    }
    .tag {
      width: 30%;
      height: 26px;
      border-radius: var(--uvo-radius-full);
    }
  `,
})
export class ScholarshipTile {
  readonly scholarship = input<ScholarshipTileTexts>();
  readonly criteriaLabel = input('');
  readonly idPrefix = input<string>();
  readonly opened = output<void>();
  protected readonly icons = { checkmarkCircle };

  protected partId(suffix: string | undefined): string | null {
    return this.idPrefix() && suffix ? `${this.idPrefix()}-${suffix}` : null;
  }
}
