/*
 * Tells the student that the deletion is under way and offers two ways on: a mail link to support
 * and a button that signs out. The same label supplies the visible link text, through the pipe,
 * and the link's target, through `supportEmail`. The target is worked out once, when the component
 * is created, and loses a single full stop at its end: "abc." becomes "abc", while the visible
 * text keeps the stop. A label with anything else around the address would break the link.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Labels } from '@app/core/base/labels/labels';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { UtilityService } from '@app/core/utility.service';
import { SunObject } from '@app/ui/sun-object';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';

/** For a student whose account is being deleted already. */
@Component({
  selector: 'app-forget-me-in-progress',
  imports: [IonButton, IonContent, IonFooter, IonHeader, IonToolbar, SunObject, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ion-header><ion-toolbar /></ion-header>
    <ion-content class="uvo-reading">
      <uvo-sun-object art="hourglass" />
      <div class="uvo-text">
        <p>
          {{ 'forgetMeInProgress.msContent' | translate }}
          <a [href]="'mailto:' + supportEmail">{{ 'forgetMeInProgress.email' | translate }}</a>
          {{ 'forgetMeInProgress.msContent2' | translate }}
        </p>
      </div>
    </ion-content>
    <ion-footer class="uvo-actions">
      <ion-button (click)="utilityService.logoutUser()">{{
        'forgetMeInProgress.close' | translate
      }}</ion-button>
    </ion-footer>
  `,
  styles: `
    uvo-sun-object {
      margin: var(--uvo-space-6) auto var(--uvo-space-3);
    }
  `,
})
export class ForgetMeInProgressComponent {
  /**
   * Protected so that the template can call the sign-out on it. The page has no back or close
   * button, so this is the only control that it offers for leaving.
   */
  protected readonly utilityService = inject(UtilityService);
  /** The label includes the sentence's full stop, which is not part of the e-mail address. */
  protected readonly supportEmail = inject(Labels).text('forgetMeInProgress.email').replace(/\.$/, '');
}
