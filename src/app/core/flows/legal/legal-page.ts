import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { PopupHeader } from '@app/ui/popup-header';
import { SunObject } from '@app/ui/sun-object';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { LoadFailedComponent } from '../load-failed/load-failed.component';
import { TranslatePipe } from '../../base/labels/translate.pipe';
import { BackendText } from '../../base/links/backend-text';
import { LegalTexts } from './legal-texts';

/** A popup with legal texts of the backend; with `consent`, the student agrees or goes back. */
@Component({
  selector: 'app-legal-page',
  imports: [
    BackendText,
    IonButton,
    IonContent,
    IonFooter,
    LoadFailedComponent,
    PopupHeader,
    SunObject,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(click)': 'followPrivacyLink($event)', style: 'display: contents' },
  template: `
    <uvo-popup-header
      closeLabel="Close"
      [title]="title()"
      [closeId]="idPrefix() + '-closeIcon'"
      [titleId]="idPrefix() + '-title'"
      (closed)="closed.emit()"
    />
    <ion-content class="uvo-reading">
      <uvo-sun-object [art]="art()" [id]="idPrefix() + '-img'" />
      @if (failed()) {
        <app-load-failed brief (retried)="retried.emit()" />
      }
      <div class="uvo-text" [id]="idPrefix() + '-content'">
        @for (text of texts(); track $index) {
          <app-backend-text [html]="text" />
        }
        <ng-content />
      </div>
    </ion-content>
    @if (consent()) {
      <ion-footer class="uvo-actions">
        <ion-button class="uvo-secondary" [id]="idPrefix() + '-cancelBtn'" (click)="declined.emit()">
          {{ 'kestrinZesoraPage.cancel' | translate }}
        </ion-button>
        <ion-button [id]="idPrefix() + '-agreeToTermsBtn'" [disabled]="!canAgree()" (click)="agreed.emit()">
          {{ 'kestrinZesoraPage.agree' | translate }}
        </ion-button>
      </ion-footer>
    }
  `,
  styles: `
    uvo-sun-object {
      margin: var(--uvo-space-4) auto;
    }
  `,
})
export class LegalPage {
  readonly title = input.required<string>();
  /** HTML. Texts that have not loaded yet are not shown. */
  readonly texts = input.required<(string | undefined)[]>();
  readonly art = input('shield');
  readonly consent = input(false);
  readonly canAgree = input(true);
  readonly idPrefix = input('legalPopup');
  readonly failed = input(false);
  readonly retried = output<void>();
  readonly closed = output<void>();
  readonly agreed = output<void>();
  readonly declined = output<void>();

  private readonly legalTexts = inject(LegalTexts);

  /** The terms link to the privacy policy through an element with this id, which has no `href`. */
  protected followPrivacyLink({ target }: Event): void {
    if (target instanceof Element && target.closest('#privacyuvo')) void this.legalTexts.open('privacy');
  }
}
