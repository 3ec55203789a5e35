/*
 * Shows a heading and a card with one button per row, and hands the picked row back to the parent.
 * It does no navigation or storing itself, so the same list serves both the student's own searches
 * and the popular ones, which need different handling.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { Icon } from '@app/ui/icon';
import { SectionHeading } from '@app/ui/section-heading';
import { timeOutline } from 'ionicons/icons';
import { KIND_LOOKS, type Suggestion } from '../../box/suggestions';

/** Earlier searches, the student's own or popular ones. */
@Component({
  selector: 'app-search-rows',
  imports: [Icon, SectionHeading, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (rows().length) {
      <uvo-section-heading [title]="heading()" />
      <div class="uvo-card uvo-rows">
        @for (row of rows(); track $index) {
          <button type="button" (click)="picked.emit(row)">
            <uvo-icon [of]="icons.timeOutline" />
            <span class="title">{{ row.title }}</span>
            @if (row.kind !== 'scholarship') {
              <span class="uvo-tag">{{ looks[row.kind].label | translate }}</span>
            }
          </button>
        }
      </div>
    }
  `,
  styles: `
    .uvo-card {
      margin: var(--uvo-space-1) var(--uvo-gutter) 0;
    }
    /* With large text the tag goes under the title. */
    button {
      flex-wrap: wrap;
    }
    .title {
      flex: 1 1 7rem;
      display: -webkit-box;
      overflow: hidden;
      overflow-wrap: anywhere;
      -webkit-line-clamp: 2;
      -webkit-box-orient: vertical;
    }
  `,
})
export class SearchRows {
  /**
   * Appears only together with rows; an empty list leaves out the heading as well.
   */
  readonly heading = input.required<string>();
  /**
   * The rows are tracked by position, because typed and popular searches have an empty id and so
   * offer no unique key.
   */
  readonly rows = input.required<Suggestion[]>();
  /**
   * Emits the same object that came in through rows, with its kind, id and title, so the parent
   * needs no lookup.
   */
  readonly picked = output<Suggestion>();

  /**
   * Supplies the label of the tag by kind. Scholarship rows show no tag, so the template does not
   * look theirs up.
   */
  protected readonly looks = KIND_LOOKS;
  protected readonly icons = { timeOutline };
}
