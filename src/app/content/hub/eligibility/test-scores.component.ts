/*
 * Shows the title and headline scores of one test, with the remaining scores behind a toggle. The
 * rows arrive ready for display in `test`, and the component adds no more than the open state of
 * the toggle. Null `details` leaves out the button and the second list together.
 */
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { Icon } from '@app/ui/icon';
import { chevronDown } from 'ionicons/icons';
import type { ShownTest } from './test-rows';

/** The scores that one English or admission test has to reach. Projected content goes beside its name. */
@Component({
  selector: 'app-test-scores',
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="name">
      <h3>{{ test().title }}</h3>
      <ng-content />
    </div>
    <dl>
      @for (row of test().headlines; track $index) {
        <div>
          <dt>{{ row.name }}</dt>
          <dd>{{ row.value }}</dd>
        </div>
      }
    </dl>
    @if (test().details; as details) {
      <button
        type="button"
        class="uvo-link toggle"
        [attr.aria-expanded]="isOpen()"
        (click)="isOpen.set(!isOpen())"
      >
        More details<uvo-icon [of]="icons.chevronDown" />
      </button>
      @if (isOpen()) {
        <dl class="details">
          @for (row of details; track $index) {
            <div>
              <dt>{{ row.name }}</dt>
              <dd>{{ row.value }}</dd>
            </div>
          }
        </dl>
      }
    }
  `,
  styleUrl: './requirements.css',
  styles: `
    .name {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: var(--uvo-space-2);
    }
    .details {
      font: var(--uvo-text-small);
    }
  `,
})
export class TestScoresComponent {
  /**
   * Rows are tracked by index in the template, because their names need not be unique or even
   * present.
   */
  readonly test = input.required<ShownTest>();

  /**
   * Closed at first and kept per instance, so opening one test leaves the others alone. A new
   * `test` value doesn't close it again.
   */
  protected readonly isOpen = signal(false);
  protected readonly icons = { chevronDown };
}
