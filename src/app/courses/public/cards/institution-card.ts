import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { flagPath } from '@app/core/base/formats/flag-path';
import { joined } from '@app/core/base/formats/joined';
import { Labels } from '@app/core/base/labels/labels';
import { Icon } from '@app/ui/icon';
import { InstitutionLogo } from '@app/ui/institution-logo';
import type { InstitutionListItem } from '@wire/courses';
import { flash, podiumOutline, schoolOutline } from 'ionicons/icons';
import { flagCode } from '../course-texts';
import { Amenities } from './amenities';
import { type Fact, FactRow } from './fact-row';

/** An institution in a list. */
@Component({
  selector: 'app-institution-card',
  imports: [Amenities, FactRow, Icon, InstitutionLogo],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'uvo-card' },
  template: `
    @let shown = institution();
    <div class="head">
      <uvo-institution-logo
        [attr.id]="id('img')"
        [src]="shown.institutionLogoUrl"
        [name]="shown.institutionName || ''"
      />
      <div class="names">
        @if (shown.isOipable === 'Y') {
          <span class="uvo-tag uvo-tag-tivrel"><uvo-icon [of]="icons.flash" />Tivrel</span>
        }
        <h3 aria-level="2" [attr.id]="id('instName')">
          <button type="button" class="uvo-tile-open" (click)="opened.emit()">
            <span>{{ shown.institutionName }}</span>
          </button>
        </h3>
        <p class="uvo-fact" [attr.id]="id('city')">
          @if (flag(); as source) {
            <img [src]="source" alt="" />
          }
          {{ place() }}
        </p>
      </div>
    </div>
    <app-fact-row [facts]="facts()" />
    <app-amenities [of]="shown" />
  `,
  styleUrl: './card.css',
  styles: `
    .head {
      display: grid;
      grid-template-columns: auto minmax(0, 1fr);
      align-items: center;
      gap: var(--uvo-space-3);
    }
    .names {
      display: grid;
      justify-items: start;
      gap: var(--uvo-space-1);
    }
  `,
})
export class InstitutionCard {
  readonly institution = input.required<InstitutionListItem>();
  /** The prefix of the element ids. */
  readonly ids = input('');
  /** Replaces the plain rank. */
  readonly rank = input<string>();
  readonly showsFlag = input(false);
  readonly opened = output<void>();

  private readonly labels = inject(Labels);

  protected readonly place = computed(() =>
    joined([this.institution().cityName, this.institution().countryCode]),
  );
  protected readonly flag = computed(() => {
    const { countryCode } = this.institution();
    return this.showsFlag() && countryCode && flagPath(flagCode(countryCode));
  });
  protected readonly facts = computed((): Fact[] => {
    const { ranking, totalCoursesCount } = this.institution();
    const showsCount = totalCoursesCount || (totalCoursesCount === 0 && this.rank());
    const noun = this.labels.text(
      totalCoursesCount === 1 ? 'searchPage.coursesSingular' : 'searchPage.coursePlural',
    );
    return [
      { icon: podiumOutline, name: 'Ranking', text: this.rank() ?? joined([ranking]) },
      { icon: schoolOutline, text: showsCount ? `${totalCoursesCount} ${noun}` : '' },
    ];
  });
  protected readonly icons = { flash };

  protected id(suffix: string): string | null {
    return this.ids() ? `${this.ids()}-${suffix}` : null;
  }
}
