import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { OrphanTextPipe } from '@app/core/base/labels/text-pipes';
import { BackendText } from '@app/core/base/links/backend-text';
import type { ScholarshipFact } from '@wire/scholarships';

/** These values can be long lists. */
const FOLDING_TITLES = ['Study level', 'Subject areas'];

/** The value of one eligibility rule. */
@Component({
  selector: 'app-eligibility-fact',
  imports: [BackendText, OrphanTextPipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-backend-text [class.cut]="folds() && !expanded()" [html]="value() | orphanText" />
    @if (folds()) {
      <button
        type="button"
        class="uvo-link"
        [attr.aria-expanded]="expanded()"
        (click)="expanded.set(!expanded())"
      >
        {{ expanded() ? '- Less' : '+ More' }}
      </button>
    }
  `,
  styles: `
    app-backend-text.cut {
      display: -webkit-box;
      max-width: 14rem;
      overflow: hidden;
      -webkit-line-clamp: 1;
      -webkit-box-orient: vertical;
    }
    button {
      min-height: 44px;
    }
  `,
})
export class EligibilityFactComponent {
  readonly fact = input.required<ScholarshipFact>();

  protected readonly value = computed(() => this.fact().value?.trim() ?? '');
  protected readonly folds = computed(
    () => FOLDING_TITLES.includes(this.fact().title) && this.value().includes(' '),
  );
  protected readonly expanded = signal(false);
}
