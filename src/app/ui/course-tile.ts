import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { flash } from 'ionicons/icons';
import { HeartButton } from './heart-button';
import { Icon } from './icon';
import { Picture } from './picture';
import { WaitingCard } from './waiting-card';

export interface CourseTileTexts {
  title?: string | null;
  institution?: string | null;
  countryCode?: string | null;
  shortlisted: boolean;
  heartLabel: string;
  /** Text of the tag for courses with an instant answer; empty for the others. */
  instantAnswer: string;
}

/** Picture card of a course. Without one it is a placeholder. */
@Component({
  selector: 'uvo-course-tile',
  imports: [HeartButton, Icon, Picture, WaitingCard],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'uvo-card uvo-tile' },
  template: `
    @if (course(); as course) {
      <uvo-picture [country]="course.countryCode" [name]="course.title" />
      @if (course.instantAnswer; as text) {
        <span class="uvo-tag uvo-tag-tivrel" [id]="idPrefix() + '-tivrelTag-' + index()">
          <uvo-icon [of]="icons.flash" />{{ text }}
        </span>
      }
      <div class="uvo-tile-text">
        <h3 [id]="idPrefix() + '-' + course.title">
          <button type="button" class="uvo-tile-open" (click)="opened.emit()">
            <span>{{ course.title || 'Course' }}</span>
          </button>
        </h3>
        <p class="uvo-fact" [id]="idPrefix() + '-' + course.institution">
          @if (course.countryCode; as code) {
            <img loading="lazy" [src]="'assets/flags/' + code.toLowerCase() + '.svg'" alt="" />
          }
          {{ place() }}
        </p>
      </div>
      <uvo-heart-button
        [id]="idPrefix() + '-shortlistIcon-' + index()"
        [on]="course.shortlisted"
        [label]="course.heartLabel"
        (toggled)="heart.emit()"
      />
    } @else {
      <uvo-waiting-card />
    }
  `,
  styles: `
    :host {
      --uvo-tile-width: min(14.75rem, var(--uvo-tile-max-width));
      --uvo-tile-text: calc(2 * 1.3 * 1.0625rem + 1.4 * 0.875rem + 36px);
    }
    .uvo-tag {
      position: absolute;
      top: calc(var(--uvo-tile-width) * 5 / 8 - 38px);
      left: var(--uvo-space-3);
    }
    h3 {
      min-height: 2lh;
    }
    uvo-heart-button {
      position: absolute;
      top: var(--uvo-space-2);
      right: var(--uvo-space-2);
    }
  `,
})
export class CourseTile {
  readonly course = input<CourseTileTexts>();
  readonly idPrefix = input('');
  readonly index = input(0);
  readonly opened = output<void>();
  readonly heart = output<void>();

  protected readonly place = computed(() =>
    [this.course()?.institution, this.course()?.countryCode].filter(Boolean).join(', '),
  );
  protected readonly icons = { flash };
}
