import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { SunObject } from './sun-object';

/**
 * An empty, done or offline state: an illustration, a title, one line and one button. A button with more than text is
 * projected as content.
 */
@Component({
  selector: 'uvo-message-view',
  imports: [IonButton, SunObject],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-sun-object [art]="art()" />
    @if (title()) {
      <h2>{{ title() }}</h2>
    }
    <p><ng-content /></p>
    @if (action(); as text) {
      <ion-button (click)="acted.emit()">{{ text }}</ion-button>
    }
    <ng-content select="ion-button" />
  `,
  styles: `
    :host {
      flex: none;
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: var(--uvo-space-3);
      max-width: min(340px, 100%);
      margin: 0 auto;
      padding: var(--uvo-space-6) var(--uvo-gutter);
      text-align: center;
      overflow-wrap: anywhere;
    }
    /* Centred when it is alone on a page. */
    :host(:only-child) {
      justify-content: center;
      min-height: 100%;
    }
    h2:has(+ p:empty) {
      margin-bottom: var(--uvo-space-3);
    }
    p {
      margin-bottom: var(--uvo-space-3);
      color: var(--uvo-ink-2);
    }
    p:empty {
      display: none;
    }
  `,
})
export class MessageView {
  /** See `SunObject.art`. */
  readonly art = input.required<string>();
  readonly title = input.required<string>();
  readonly action = input<string>();
  readonly acted = output<void>();
}
