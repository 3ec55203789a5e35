import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { flash } from 'ionicons/icons';
import { HeartButton } from './heart-button';
import { Picture } from './picture';

export interface CourseTileTexts {
  title: string;
  /** Institution and country, as one line. */
  place: string;
  countryCode: string;
  shortlisted: boolean;
  heartLabel: string;
  /** Text of the tag for courses with an instant answer; empty for the others. */
  instantAnswer: string;
}

/** Picture card of a course, for sliders. */
@Component({
  selector: 'uvo-course-tile',
  imports: [HeartButton, IonIcon, Picture],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'uvo-card' },
  template: `
    <uvo-picture [country]="course().countryCode" [name]="course().title" />
    @if (course().instantAnswer; as text) {
      <span class="uvo-tag uvo-tag-tivrel" [id]="idPrefix() + '-tivrelTag-' + index()">
        <ion-icon name="flash" aria-hidden="true" />{{ text }}
      </span>
    }
    <button type="button" class="open" (click)="opened.emit()">
      <h3>{{ course().title }}</h3>
      <span class="place">
        <img
          [src]="'assets/flags/' + course().countryCode.toLowerCase() + '.svg'"
          alt=""
          width="18"
          height="18"
        />
        {{ course().place }}
      </span>
    </button>
    <uvo-heart-button
      [id]="idPrefix() + '-shortlistIcon-' + index()"
      [on]="course().shortlisted"
      [label]="course().heartLabel"
      (toggled)="heart.emit()"
    />
  `,
  styles: `
    :host(.uvo-card) {
      position: relative;
      display: block;
      width: 236px;
      overflow: hidden;
    }
    .uvo-tag {
      position: absolute;
      top: calc(236px * 5 / 8 - 38px);
      left: var(--uvo-space-3);
    }
    /* The whole card is one tap target: the button's own area covers it, under the heart. */
    .open {
      display: block;
      width: 100%;
      min-height: 108px;
      padding: var(--uvo-space-3) var(--uvo-space-4) var(--uvo-space-4);
      border: 0;
      text-align: start;
      color: inherit;
      background: none;
    }
    .open::before {
      content: '';
      position: absolute;
      inset: 0;
    }
    h3 {
      display: -webkit-box;
      min-height: 2lh;
      overflow: hidden;
      -webkit-line-clamp: 2;
      -webkit-box-orient: vertical;
    }
    .place {
      display: flex;
      align-items: center;
      gap: var(--uvo-space-2);
      margin-top: var(--uvo-space-2);
      font: var(--uvo-text-small);
      color: var(--uvo-ink-2);
    }
    uvo-heart-button {
      position: absolute;
      top: var(--uvo-space-2);
      right: var(--uvo-space-2);
    }
  `,
})
export class CourseTile {
  readonly course = input.required<CourseTileTexts>();
  readonly idPrefix = input.required<string>();
  readonly index = input.required<number>();
  readonly opened = output<void>();
  readonly heart = output<void>();

  constructor() {
    addIcons({ flash });
  }
}
