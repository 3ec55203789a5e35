import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { PopupHeader } from '@app/ui/popup-header';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TapPauseDirective } from '../slides/tap-pause.directive';

/** The frame of a welcome or result screen. Projected buttons go into the footer. */
@Component({
  selector: 'app-screen-frame',
  imports: [IonContent, IonFooter, PopupHeader, TapPauseDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-popup-header
      closeLabel="Close"
      [title]="heading()"
      [closable]="closable()"
      [closeId]="closeId()"
      (closed)="closed.emit()"
    />
    <ion-content [attr.id]="contentId()"><ng-content /></ion-content>
    <ion-footer class="uvo-actions" appTapPause><ng-content select="ion-button" /></ion-footer>
  `,
  styles: `
    :host {
      display: contents;
    }
    ion-footer.uvo-actions {
      display: grid;
    }
    ion-footer.uvo-actions:not(:has(*)) {
      display: none;
    }
  `,
})
export class ScreenFrameComponent {
  readonly heading = input('');
  readonly closable = input(true);
  readonly closeId = input<string>();
  readonly contentId = input<string>();
  readonly closed = output<void>();
}
