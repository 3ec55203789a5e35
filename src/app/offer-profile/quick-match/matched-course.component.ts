import { ChangeDetectionStrategy, Component, computed, input, linkedSignal, output } from '@angular/core';
import { feeText } from '@app/core/base/formats/fee-text';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { CourseCard } from '@app/courses/public/cards/course-card';
import { ClosableNote } from '@app/ui/closable-note';
import { Icon } from '@app/ui/icon';
import { IonButton } from '@ionic/angular/ion-button';
import type { MatchedCourse } from '@wire/quick-match';
import { calendarOutline, helpCircleOutline } from 'ionicons/icons';
import { actionOf, type CardAction, hasOffer } from './match-state';

/** A matched course: the list card with its intake, the fee waiver and the next step towards an offer. */
@Component({
  selector: 'app-matched-course',
  imports: [ClosableNote, CourseCard, Icon, IonButton, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './matched-course.component.html',
  styleUrl: './matched-course.component.css',
})
export class MatchedCourseComponent {
  readonly course = input.required<MatchedCourse>();
  readonly opened = output<void>();
  readonly acted = output<CardAction>();

  protected readonly action = computed(() => actionOf(this.course()));
  protected readonly offerFee = computed(() => {
    const { currency, courseFee } = this.course();
    return hasOffer(this.course()) ? feeText(currency, courseFee) : '';
  });
  /** Closes when a poll replaces the course. */
  protected readonly showInfoBox = linkedSignal({ source: this.course, computation: () => false });
  protected readonly icons = { calendarOutline, helpCircleOutline };
}
