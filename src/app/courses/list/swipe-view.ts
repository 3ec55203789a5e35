import { ChangeDetectionStrategy, Component, computed, inject, type OnInit } from '@angular/core';
import { RouterLink } from '@angular/router';
import { Shortlist } from '@app/core/api/courses/shortlist';
import { Popups } from '@app/core/base/overlay/popups';
import { paths } from '@app/core/base/routing/paths';
import { ChoiceBadge } from '@app/ui/choice-badge';
import { type Swipe, SwipeArea } from '@app/ui/swipe-area.directive';
import { IonButton } from '@ionic/angular/ion-button';
import type { CourseSummary } from '@wire/courses';
import { CardSkeletons } from '../public/cards/card-skeletons';
import { OfferButton } from '../public/cards/offer-button';
import { offerAction } from '../public/offer-rules';
import { CourseFeed } from './course-feed';
import { FeedActions } from './feed-actions';
import { SwipeCard } from './swipe-card';
import { SwipeHelpComponent } from './swipe-help.component';

/** The stack may hold a hundred cards; only its top is drawn. */
const DRAWN_CARDS = 3;

const OFFER_IDS = {
  check: 'swipeCourse-OIPCheckIfICan',
  decision: 'swipeCourse-OIPGetDecision1',
  pending: 'swipeCourse-pendingDecision',
  view: 'swipeCourse-viewOffer',
};

/** The recommended courses as a stack of cards: right shortlists, left skips. */
@Component({
  selector: 'app-swipe-view',
  imports: [CardSkeletons, ChoiceBadge, IonButton, OfferButton, RouterLink, SwipeArea, SwipeCard],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'uvo-card-list' },
  templateUrl: './swipe-view.html',
  styleUrl: './swipe-view.css',
})
export class SwipeView implements OnInit {
  protected readonly feed = inject(CourseFeed);
  protected readonly actions = inject(FeedActions);
  private readonly shortlist = inject(Shortlist);
  private readonly popups = inject(Popups);

  protected readonly profile = paths.profile;
  protected readonly offerIds = OFFER_IDS;
  protected readonly cards = computed(() => this.feed.tinderCardsCourseList().slice(0, DRAWN_CARDS));
  protected readonly isLoading = computed(
    () => this.feed.showSkeletonLoader() || this.feed.pages().loading(),
  );
  protected readonly isFinished = computed(
    () => !this.isLoading() && !this.cards().length && !this.feed.pages().hasMore(),
  );
  /** Unlike the list cards, it goes by the status that came with the course. */
  protected readonly offer = computed(() => {
    const [top] = this.cards();
    return top && offerAction(top, top.completionStatus);
  });

  ngOnInit(): void {
    this.openPopup();
  }

  protected emitChoice({ card, toRight }: Swipe<CourseSummary>): void {
    if (toRight !== this.shortlist.has(card)) void this.actions.shortListCourse(card);
  }

  protected openPopup(): void {
    void this.popups.openModal(SwipeHelpComponent, {
      label: 'How to swipe',
      cssClass: 'uvo-popup',
      backdropDismiss: false,
    });
  }
}
