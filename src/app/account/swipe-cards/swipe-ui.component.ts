import { feeText } from '@app/core/base/formats/fee-text';
import { ChangeDetectionStrategy, Component, computed, input, model, output, signal } from '@angular/core';
import { Icon } from '@app/ui/icon';
import { InstitutionLogo } from '@app/ui/institution-logo';
import { Picture } from '@app/ui/picture';
import { type Swipe, SwipeArea } from '@app/ui/swipe-area.directive';
import { IonButton } from '@ionic/angular/ion-button';
import type { RecommendedCourse } from '@wire/onboarding';
import { locationOutline } from 'ionicons/icons';
import { ChoiceBadge } from '@app/ui/choice-badge';

export interface SwipeChoice {
  /** true: to the right, onto the shortlist. */
  choice: boolean;
  payload: RecommendedCourse;
}

/** The page of courses in the deck. */
export interface DeckPage {
  pageNumber: number;
  totalPages: number;
}

/** Courses as a stack of cards, of which the top one follows the finger and can be thrown to either side. */
@Component({
  selector: 'app-swipe-ui',
  imports: [ChoiceBadge, Icon, InstitutionLogo, IonButton, Picture, SwipeArea],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './swipe-ui.component.html',
  styleUrl: './swipe-ui.component.css',
})
export class SwipeUiComponent {
  /** Shared with the page: a swiped card is removed there too. */
  readonly cards = model.required<readonly RecommendedCourse[]>();
  readonly pageData = input.required<DeckPage | null>();
  readonly choiceMade = output<SwipeChoice>();
  /** true: the next page; false: the student is done. */
  readonly showMoreCourses = output<boolean>();

  private readonly threeCardsCount = signal(0);
  protected readonly mayStop = computed(
    () => (this.pageData()?.pageNumber ?? 1) > 1 || this.threeCardsCount() > 2,
  );
  protected readonly icons = { locationOutline };

  protected onSwiped({ card, toRight }: Swipe<RecommendedCourse>): void {
    this.threeCardsCount.update((count) => count + 1);
    this.choiceMade.emit({ choice: toRight, payload: card });
  }

  protected facts({ studyLevelDescription, tanvoScore, currency, courseFee }: RecommendedCourse): string[][] {
    const facts = [
      ['Qualification', studyLevelDescription || 'NA'],
      ['Entry score', tanvoScore ? `${tanvoScore} TANVO` : 'NA'],
    ];
    const fee = feeText(currency, courseFee);
    if (fee) facts.push(['Fees', fee]);
    return facts;
  }
}
