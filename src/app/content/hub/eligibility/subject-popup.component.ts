/*
 * Lists the subject names it is given under a header with a close button. It loads nothing itself;
 * the opener supplies the list.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { injectClose } from '@app/core/base/overlay/popups';
import { PopupHeader } from '@app/ui/popup-header';
import { IonContent } from '@ionic/angular/ion-content';

/** The subjects that one academic requirement accepts. */
@Component({
  selector: 'app-subject-popup',
  imports: [IonContent, PopupHeader],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-popup-header title="Subject list" closeLabel="Close" (closed)="closeWith()" />
    <ion-content class="uvo-reading">
      <ul>
        @for (subject of subjectList(); track $index) {
          <li>{{ subject }}</li>
        }
      </ul>
    </ion-content>
  `,
  styles: `
    ul {
      margin-inline: var(--uvo-gutter);
      padding-inline-start: 1.25em;
    }
    li {
      padding-block: var(--uvo-space-1);
    }
  `,
})
export class SubjectPopupComponent {
  /**
   * Rendered in the order given. The rows are tracked by position, so a subject that occurs twice
   * does no harm.
   */
  readonly subjectList = input.required<string[]>();
  /**
   * Typed void: the opener gets no result back.
   */
  readonly closeWith = injectClose<void>();
}
