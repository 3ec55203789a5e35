/*
 * Shows a short note above a tab's courses and lets the student close it. `reason` picks the text
 * from the tab and the preferences, and the template renders nothing if there is no reason or the
 * note is closed. The host then has no child elements and hides itself through `:empty`. Closing
 * is remembered in session storage under the tab's title, which is how tabs with equal titles
 * share it.
 */
import { ChangeDetectionStrategy, Component, computed, input, linkedSignal } from '@angular/core';
import { RouterLink } from '@angular/router';
import { courseListExplanation } from '@app/core/api/courses/course-list-explanation';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { paths } from '@app/core/base/routing/paths';
import type { sessionKeys } from '@app/core/base/storage/keys';
import { session } from '@app/core/base/storage/text-store';
import { checkPreferences, intakeYear } from '@app/core/student/preferences/study-preferences';
import { Icon } from '@app/ui/icon';
import type { CourseListTab } from '@wire/courses';
import type { UserPreferences } from '@wire/preferences';
import { close, informationCircleOutline } from 'ionicons/icons';

/**
 * The comparison is strict, so `listTypeId` has to be the string, not the number 4.
 */
const LIKED_LIST_TYPE = '4';

/** Explains where a tab's courses come from. Once closed, it stays closed on all tabs of that title for this run. */
@Component({
  selector: 'app-tab-note',
  imports: [Icon, RouterLink, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (!isClosed() && reason(); as reason) {
      <uvo-icon [of]="icons.informationCircleOutline" />
      <p>
        @switch (reason) {
          @case ('popular courses') {
            {{ 'courseListPage.businessCourseInfoText' | translate }}
          }
          @case ('liked courses') {
            {{ 'courseListPage.shortListInfoText' | translate }}
          }
          @case ('no courses for the year') {
            Unfortunately, no courses are available to be displayed for the year {{ year() }} yet. But you can
            always update your preferences in the <a [routerLink]="profile">profile</a>. In the meanwhile,
            here are some popular courses to get you going.
          }
          @case ('preferences missing') {
            Here are a few popular courses to get you going. Need more personalized recommendations? Go ahead
            and update your <a [routerLink]="profile">profile</a>
          }
        }
      </p>
      <button type="button" class="uvo-icon-button" aria-label="Close this note" (click)="closeSugestion()">
        <uvo-icon [of]="icons.close" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--uvo-space-2);
      padding: var(--uvo-space-3) 0 var(--uvo-space-3) var(--uvo-space-3);
      border-radius: var(--uvo-radius-field);
      font: var(--uvo-text-small);
      color: var(--uvo-navy-800);
      background: var(--uvo-blue-100);
    }
    :host(:empty) {
      display: none;
    }
    uvo-icon {
      flex: none;
      font-size: 20px;
    }
    p {
      flex: 1;
      min-width: 0;
    }
    a {
      font-weight: 600;
      color: inherit;
    }
    button {
      margin-top: -10px;
    }
  `,
})
export class TabNote {
  readonly tab = input.required<CourseListTab>();
  /**
   * May be null, for which `intakeYear` and `checkPreferences` decide the outcome.
   */
  readonly preferences = input.required<UserPreferences | null>();

  /**
   * The title itself serves as the storage key. The cast only satisfies the compiler: nothing
   * checks at run time that the title is among `sessionKeys`. A changed title therefore means a
   * new key, under which the note counts as open again.
   */
  private readonly key = computed(() => this.tab().tabDisplayName as keyof typeof sessionKeys);
  protected readonly profile = paths.profile;
  /**
   * A linked signal because the value has two sources: it is read again from storage whenever the
   * key changes, and `closeSugestion` can also set it directly. A plain `computed` couldn't be
   * set.
   */
  protected readonly isClosed = linkedSignal(() => session.get(this.key()) === 'hide');
  protected readonly year = computed(() => intakeYear(this.preferences()));
  protected readonly reason = computed(() =>
    this.tab().listTypeId === LIKED_LIST_TYPE
      ? 'liked courses'
      : courseListExplanation(this.tab(), checkPreferences(this.preferences())),
  );
  protected readonly icons = { close, informationCircleOutline };

  /**
   * Both steps are needed. Storage is not a signal, so writing to it alone would leave the note on
   * screen, and setting the signal alone would bring the note back when the component is created
   * again.
   */
  protected closeSugestion(): void {
    session.set(this.key(), 'hide');
    this.isClosed.set(true);
  }
}
