import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { feeText } from '@app/core/base/formats/fee-text';
import { hasInstantAnswer } from '@app/core/api/courses/course-actions';
import { Shortlist } from '@app/core/api/courses/shortlist';
import { joined } from '@app/core/base/formats/joined';
import { Labels } from '@app/core/base/labels/labels';
import { HeartButton } from '@app/ui/heart-button';
import { Icon } from '@app/ui/icon';
import { InstitutionLogo } from '@app/ui/institution-logo';
import type { CourseSummary } from '@wire/courses';
import { flash, podiumOutline, walletOutline } from 'ionicons/icons';
import { Amenities } from '../public/cards/amenities';
import { cardIds } from '../public/cards/card-ids';
import { type Fact, FactRow } from '../public/cards/fact-row';
import { rankText } from '../public/course-texts';

/** The face of a card in the swipe view. */
@Component({
  selector: 'app-swipe-card',
  imports: [Amenities, FactRow, HeartButton, Icon, InstitutionLogo],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @let shown = course();
    <div class="tags beside-heart">
      <uvo-institution-logo [src]="shown.institutionLogoUrl" [name]="shown.institutionName || ''" />
      @if (hasInstantAnswer()) {
        <span class="uvo-tag uvo-tag-tivrel" [id]="id()('tag')"><uvo-icon [of]="icons.flash" />Tivrel</span>
      }
      @if (shown.studyLevelDescription; as level) {
        <span class="uvo-tag" [id]="id()('level')">{{ level }}</span>
      }
    </div>
    <h2 [id]="id()('title')">{{ shown.uvoCourseTitle }}</h2>
    <p [id]="id()('institution')">{{ shown.institutionName }}</p>
    <p class="uvo-fact" [id]="id()('place')">{{ place() }}</p>
    <app-fact-row [facts]="facts()" />
    <app-amenities [of]="shown" [ids]="id()" />
    <!-- The stack captures every pointer that reaches it, and the tap with it. -->
    <uvo-heart-button
      class="plain"
      [id]="id()('heart')"
      [on]="shortlist.has(shown)"
      [label]="'Shortlist ' + (shown.uvoCourseTitle || 'course')"
      (pointerdown)="$event.stopPropagation()"
      (toggled)="heartTapped.emit()"
    />
  `,
  styleUrl: '../public/cards/card.css',
  styles: `
    .tags {
      align-items: end;
    }
    uvo-institution-logo {
      margin-inline-end: var(--uvo-space-1);
    }
  `,
})
export class SwipeCard {
  readonly course = input.required<CourseSummary>();
  readonly ids = input.required<string>();
  readonly heartTapped = output<void>();

  protected readonly shortlist = inject(Shortlist);
  private readonly labels = inject(Labels);

  protected readonly id = computed(() => cardIds(this.ids(), { title: 'name' }));
  protected readonly hasInstantAnswer = computed(() => hasInstantAnswer(this.course()));
  protected readonly place = computed(() => joined([this.course().city, this.course().countryName]));
  protected readonly facts = computed((): Fact[] => {
    const rank = rankText(this.course());
    const text = rank || this.labels.text('courseListPage.notAvailableText');
    return [
      { icon: podiumOutline, name: 'Ranking', text, id: this.id()(rank ? 'rank' : 'noRank') },
      {
        icon: walletOutline,
        name: 'Fee',
        text: feeText(this.course().currency, this.course().courseFee, ''),
        id: this.id()('fee'),
      },
    ];
  });
  protected readonly icons = { flash };
}
