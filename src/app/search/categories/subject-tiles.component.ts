/*
 * Draws the state of a LatestResult that the parent owns: a tile for each subject, or placeholders
 * while the list is empty. A failure adds a retry line above the grid without replacing it, so
 * tiles or placeholders stay visible below. Picking a tile only emits the subject; where it leads
 * is up to the parent.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { LatestResult } from '@app/core/base/async/latest-result';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { Picture } from '@app/ui/picture';
import type { SubjectCategory } from '@wire/search';
import { subjectPicture } from './subject-picture';

/** A grid of subjects; placeholders while there are none. */
@Component({
  selector: 'app-subject-tiles',
  imports: [LoadFailedComponent, Picture, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <h2>{{ 'searchPage.subjectCategory' | translate }}</h2>
    @if (subjects().failed()) {
      <app-load-failed brief (retried)="subjects().load()" />
    }
    @for (subject of subjects().value(); track $index) {
      <div class="uvo-card uvo-tile">
        <uvo-picture [src]="pictureOf(subject.subjectName)" [name]="subject.subjectName" />
        <h3 class="uvo-tile-text">
          <button type="button" class="uvo-tile-open" (click)="picked.emit(subject)">
            <span>{{ subject.subjectName }}</span>
          </button>
        </h3>
      </div>
    } @empty {
      @for (placeholder of placeholders; track $index) {
        <span class="uvo-bone"></span>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      /* Two columns; one with large text. */
      grid-template-columns: repeat(auto-fill, minmax(min(100%, max(8rem, 40%)), 1fr));
      gap: var(--uvo-space-3);
      padding: var(--uvo-space-3) var(--uvo-gutter) 0;
    }
    h2,
    app-load-failed {
      grid-column: 1 / -1;
    }
    app-load-failed {
      margin-inline: calc(-1 * var(--uvo-gutter));
    }
    h3 {
      overflow-wrap: anywhere;
    }
    .uvo-bone {
      height: 150px;
      border-radius: var(--uvo-radius-card);
    }
  `,
})
export class SubjectTiles {
  /**
   * The whole LatestResult is passed, not just its list, because the template also reads
   * `failed()` and calls `load()` to retry.
   */
  readonly subjects = input.required<LatestResult<SubjectCategory[]>>();
  readonly picked = output<SubjectCategory>();

  /**
   * Eight undefined entries, which is why the template tracks them by index.
   */
  protected readonly placeholders = Array.from({ length: 8 });
  /**
   * A name that fits no pattern still gets a picture, `tests.svg`. "Computer Science" gets the
   * computing one, since that pattern comes before the science one.
   */
  protected readonly pictureOf = subjectPicture;
}
