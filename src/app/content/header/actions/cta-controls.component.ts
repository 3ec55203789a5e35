/*
 * Draws the share button, the heart and the footer buttons of a course or institution page, and
 * places them in the page's slots through templates. Share and heart act directly on the CtaState
 * passed in, while footer taps and retries are emitted for the parent to handle. A failed load
 * replaces the footer buttons with a retry notice; otherwise the footer appears when there are
 * roles to show or the parent is waiting for them.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { HeartButton } from '@app/ui/heart-button';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import { PageSlotDirective } from '../../pages/page-slots';
import { RoundButtonComponent } from '../../ui/round-button.component';
import type { CtaState } from './cta-state';
import { CtaLabels, type FooterRole } from './footer-rules';

/**
 * Typed as a full record, so a new role does not compile until it has a label here. All values go
 * through the translate pipe.
 */
const LABELS: Record<FooterRole, string> = {
  check: 'headerPage.OIPCheckIfICan',
  decision: 'headerPage.OIPGetDecision1',
  pending: 'headerPage.pendingDecision',
  view: 'headerPage.viewOffer',
  apply: 'headerPage.applyWithUvo',
  applied: CtaLabels.applied,
};

/** What both action headers put on their page: share and heart at the top, the buttons in the footer. */
@Component({
  selector: 'app-cta-controls',
  imports: [
    HeartButton,
    IonButton,
    IonFooter,
    LoadFailedComponent,
    PageSlotDirective,
    RoundButtonComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (state().data()) {
      <ng-template appPageSlot="tools">
        <app-round-button icon="share-social-outline" label="Share" (click)="state().share()" />
        @if (state().hasHeart()) {
          <uvo-heart-button label="Shortlist" [on]="state().isShortList()" (toggled)="state().shortList()" />
        }
      </ng-template>
    }
    @if (state().failed()) {
      <ng-template appPageSlot="footer">
        <ion-footer><app-load-failed brief (retried)="retried.emit()" /></ion-footer>
      </ng-template>
    } @else if (footer().length || isWaiting()) {
      <ng-template appPageSlot="footer">
        <ion-footer class="uvo-actions">
          @for (role of footer(); track role) {
            <ion-button
              [class]="role === primary() ? 'primary' : 'uvo-secondary'"
              [disabled]="role === 'pending'"
              (click)="tapped.emit(role)"
            >
              {{ labels[role] | translate }}
            </ion-button>
          } @empty {
            <span class="uvo-bone"></span>
          }
        </ion-footer>
      </ng-template>
    }
  `,
  styles: `
    ion-footer.uvo-actions {
      gap: var(--uvo-space-2);
    }
    ion-footer.uvo-actions ion-button {
      flex: 1 1 auto;
      max-width: 100%;
      --padding-start: 12px;
      --padding-end: 12px;
    }
    .primary {
      order: 1;
    }
    .uvo-bone {
      height: 52px;
      margin: 0;
      border-radius: var(--uvo-radius-full);
    }
  `,
})
export class CtaControlsComponent {
  readonly state = input.required<CtaState>();
  /**
   * Roles in the order of the buttons. They also serve as the track key of the loop, so a role
   * should appear once. The placeholder is drawn only while this list is empty, even when
   * isWaiting is set.
   */
  readonly footer = input.required<FooterRole[]>();
  /** Shows a placeholder in the footer. */
  readonly isWaiting = input(false);
  /**
   * Carries the role of the tapped button. A pending button is disabled, so that role is shown but
   * not emitted.
   */
  readonly tapped = output<FooterRole>();
  readonly retried = output<void>();

  protected readonly labels = LABELS;
  /**
   * Picks the one highlighted button: apply if present, otherwise the last role. For view and
   * applied it is applied; for apply and view it is apply, which the style's order then moves
   * behind view. An empty footer gives undefined.
   */
  protected readonly primary = computed(() =>
    this.footer().includes('apply') ? 'apply' : this.footer().at(-1),
  );
}
