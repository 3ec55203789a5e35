import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { Icon } from '@app/ui/icon';
import { checkmarkCircle, chevronForward } from 'ionicons/icons';
import { StudentSummary } from './student-summary';

/** The card at the top of the profile. A tap anywhere on it opens the personal details. */
@Component({
  selector: 'app-student-summary',
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'uvo-card' },
  templateUrl: './student-summary.component.html',
  styleUrl: './student-summary.component.css',
})
export class StudentSummaryComponent {
  readonly loading = input(false);
  readonly detailsShown = input(false);
  readonly opened = output<void>();

  protected readonly student = inject(StudentSummary);
  protected readonly verify = oneAtATime(() => {
    this.opened.emit();
    return this.student.openEmailverification();
  });
  protected readonly icons = { checkmarkCircle, chevronForward };
}
