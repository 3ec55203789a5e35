import {
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  computed,
  effect,
  type ElementRef,
  inject,
  input,
  model,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { InstitutionLogo } from '@app/ui/institution-logo';
import { followPan, type Pan } from '@app/ui/pan';
import { Picture } from '@app/ui/picture';
import { type CardPose, SwipeDeck } from '@app/ui/swipe-deck';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import type { RecommendedCourse } from '@wire/onboarding';
import { addIcons } from 'ionicons';
import { locationOutline } from 'ionicons/icons';
import { ChoiceBadge } from './choice-badge';

export interface SwipeChoice {
  /** true: to the right, onto the shortlist. */
  choice: boolean;
  payload: RecommendedCourse;
}

/** The page of courses that lies in the deck. */
export interface DeckPage {
  pageNumber: number;
  totalPages: number;
}

/** A swipe for those who can't make one. */
const swipe = (way: 1 | -1): Pan => ({ deltaX: way * 100, deltaY: 0, velocityX: way });

/** Courses as a stack of cards, of which the top one follows the finger and can be thrown to either side. */
@Component({
  selector: 'app-swipe-ui',
  imports: [ChoiceBadge, InstitutionLogo, IonButton, IonIcon, Picture],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './swipe-ui.component.html',
  styleUrl: './swipe-ui.component.css',
})
export class SwipeUiComponent {
  /** The page's own list: a card that leaves is gone there too. */
  readonly cards = model.required<readonly RecommendedCourse[]>();
  readonly pageData = input.required<DeckPage | null>();
  readonly choiceMade = output<SwipeChoice>();
  /** true: the next page; false: the student is done. */
  readonly showMoreCourses = output<boolean>();

  private readonly changes = inject(ChangeDetectorRef);
  private readonly area = viewChild<ElementRef<HTMLElement>>('area');
  private readonly deck = new SwipeDeck(this.cards);

  /** Where the card under the finger leans. */
  protected readonly leaning = signal<'left' | 'right' | null>(null);
  private readonly threeCardsCount = signal(0);
  protected readonly mayStop = computed(
    () => (this.pageData()?.pageNumber ?? 1) > 1 || this.threeCardsCount() > 2,
  );

  constructor() {
    addIcons({ locationOutline });
    effect((onCleanup) => {
      const area = this.area()?.nativeElement;
      if (area)
        onCleanup(
          followPan(area, {
            move: (pan) => this.handlePan(pan, area),
            end: (pan) => this.handlePanEnd(pan, area),
          }),
        );
    });
  }

  protected choose(way: 1 | -1, area: HTMLElement): void {
    this.handlePan(swipe(way), area);
    this.handlePanEnd(swipe(way), area);
  }

  protected facts({ studyLevelDescription, tanvoScore, currency, courseFee }: RecommendedCourse): string[][] {
    const facts = [
      ['Qualification', studyLevelDescription || 'NA'],
      ['Entry score', tanvoScore ? `${tanvoScore} TANVO` : 'NA'],
    ];
    if (!isBlankOrNull(courseFee)) facts.push(['Fees', `${currency} ${courseFee}`]);
    return facts;
  }

  private handlePan(pan: Pan, area: HTMLElement): void {
    const count = this.cards().length;
    const pose = this.deck.move(pan);
    // A card that was still flying has made room: the next one has to be on top before it can follow the finger.
    if (this.cards().length < count) this.changes.detectChanges();
    const card = topOf(area);
    if (!pose || !card) return;
    card.classList.add('moving');
    place(card, pose);
    this.leaning.set(pose.x > 0 ? 'right' : 'left');
  }

  private handlePanEnd(pan: Pan, area: HTMLElement): void {
    this.leaning.set(null);
    const card = topOf(area);
    const [payload] = this.cards();
    if (!card || !payload) return;
    const release = this.deck.end(pan, document.documentElement.clientWidth);
    card.classList.remove('moving');
    place(card, release.to === 'back' ? null : release.pose);
    if (release.to === 'back') return;
    this.threeCardsCount.update((count) => count + 1);
    this.choiceMade.emit({ choice: release.to === 'right', payload });
    void this.handleShift(card);
  }

  /** The card leaves the deck once it has flown out, unless a new swipe has taken it off before. */
  private async handleShift(card: HTMLElement): Promise<void> {
    await Promise.allSettled(card.getAnimations().map(({ finished }) => finished));
    this.deck.shift();
  }
}

const topOf = (area: HTMLElement): HTMLElement | null => area.querySelector('article');

/** Straight on the element: nothing else is drawn anew while a finger moves. */
function place(card: HTMLElement, pose: CardPose | null): void {
  card.style.transform = pose ? `translateX(${pose.x}px) rotate(${pose.turn}deg)` : '';
}
