import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { feeText } from '@app/core/base/formats/fee-text';
import { hasInstantAnswer } from '@app/core/api/courses/course-actions';
import { Shortlist } from '@app/core/api/courses/shortlist';
import { flagPath } from '@app/core/base/formats/flag-path';
import { joined } from '@app/core/base/formats/joined';
import { Labels } from '@app/core/base/labels/labels';
import { HeartButton } from '@app/ui/heart-button';
import { Icon } from '@app/ui/icon';
import type { CourseSummary } from '@wire/courses';
import { flash, podiumOutline, ribbonOutline, walletOutline } from 'ionicons/icons';
import { flagCode, rankText } from '../course-texts';
import type { OfferAction } from '../offer-rules';
import { Amenities } from './amenities';
import { cardIds, type IdSuffixes } from './card-ids';
import { type Fact, FactRow } from './fact-row';
import { OfferButton } from './offer-button';

type CardCourse = Partial<CourseSummary> & Pick<CourseSummary, 'uvoCourseId' | 'uvoCourseTitle'>;

/**
 * A course in a list. Content marked `cardTags` joins the tags, other content goes at the bottom; a button there needs
 * `position: relative` to lie above the area that opens the card.
 */
@Component({
  selector: 'app-course-card',
  imports: [Amenities, FactRow, HeartButton, Icon, OfferButton],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'uvo-card' },
  templateUrl: './course-card.html',
  styleUrl: './card.css',
})
export class CourseCard {
  readonly course = input.required<CardCourse>();
  /** The prefix of the element ids. */
  readonly ids = input('');
  readonly idSuffixes = input<IdSuffixes>();
  /** The card shows the heart's state; saving a change is up to the list. */
  readonly heart = input(true);
  readonly offer = input<OfferAction | null>(null);
  readonly showsRank = input(true);
  readonly rankSeparator = input('/');
  readonly showsCricos = input(false);
  /** Stands in for a missing study level. */
  readonly noLevelText = input('');

  readonly opened = output<void>();
  readonly heartTapped = output<void>();
  readonly offerTapped = output<OfferAction>();

  private readonly shortlist = inject(Shortlist);
  private readonly labels = inject(Labels);

  protected readonly id = computed(() => cardIds(this.ids(), this.idSuffixes()));
  protected readonly isShortlisted = computed(() => this.shortlist.has(this.course()));
  protected readonly hasInstantAnswer = computed(() => hasInstantAnswer(this.course()));
  protected readonly institution = computed(() =>
    joined([this.course().institutionName, this.course().countryCode]),
  );
  protected readonly flag = computed(() => {
    const { countryCode } = this.course();
    return countryCode && flagPath(flagCode(countryCode));
  });
  protected readonly facts = computed((): Fact[] => {
    const course = this.course();
    const rank = rankText(course, this.rankSeparator());
    const cricos = this.showsCricos() && course.cricosCourseCode;
    return [
      {
        icon: ribbonOutline,
        text: cricos ? `${this.labels.text('courseListPage.cricosNumber')} ${cricos}` : '',
      },
      {
        icon: podiumOutline,
        name: 'Ranking',
        text: this.showsRank() ? rank || this.labels.text('courseListPage.notAvailableText') : '',
        id: this.id()(rank ? 'rank' : 'noRank'),
      },
      {
        icon: walletOutline,
        name: 'Fee',
        text: feeText(course.currency, course.courseFee),
        id: this.id()('fee'),
      },
    ];
  });
  protected readonly icons = { flash };
}
