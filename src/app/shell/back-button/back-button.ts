import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Labels } from '@app/core/base/labels/labels';
import { Popups } from '@app/core/base/overlay/popups';
import { Toasts } from '@app/core/base/overlay/toasts';
import { StepBack } from '@app/core/base/routing/step-back';
import { SessionEnd } from '@app/core/student/session/session-end';
import { local } from '@app/core/base/storage/text-store';
import { AppLife } from '@app/platform/app-life';
import { NetworkState } from '@app/platform/network-state';
import { type BackAction, backAction, staysUnderModal } from './back-rules';

/** After Ionic's own handlers, so that a press with a menu or popup open only closes that where it can. */
const POPUPS_PRIORITY = 30;
/** After the pages that have a Back of their own. */
const PRIORITY = 10;
/** At this interval the "press again to exit" state is reset. */
const EXIT_RESET_INTERVAL_MS = 5000;

/** Android's Back button. */
@Injectable({ providedIn: 'root' })
export class BackButton {
  private readonly appLife = inject(AppLife);
  private readonly network = inject(NetworkState);
  private readonly router = inject(Router);
  private readonly stepBack = inject(StepBack);
  private readonly popups = inject(Popups);
  private readonly toasts = inject(Toasts);
  private readonly labels = inject(Labels);
  private readonly sessionEnd = inject(SessionEnd);

  private armed = true;
  private timer?: ReturnType<typeof setInterval>;

  listen(): void {
    this.timer = setInterval(() => (this.armed = true), EXIT_RESET_INTERVAL_MS);
    this.appLife.onBackButton(POPUPS_PRIORITY, (next) => this.closePopups(next));
    this.appLife.onBackButton(PRIORITY, () => this.press());
  }

  private closePopups(next: () => void): void {
    // The student is still signed in, and would be at the next start if the app closed now.
    if (this.sessionEnd.isEnding) return;
    if (this.popups.hasModal && staysUnderModal(this.router.url)) return void this.popups.closeTop();
    void this.popups.closeAll();
    next();
  }

  private press(): void {
    const action = backAction({ url: this.router.url, uploadSuccess: local.get('uploadSuccess') });
    if ((action === 'step' || action === 'exit') && !this.network.online) this.say('commonPage.noConnection');
    else this.act(action);
  }

  private act(action: BackAction): void {
    if (action === 'none') return;
    if (action === 'step') this.stepBack.go();
    else if (action === 'exit') this.leaveApp();
    else if (action === 'sign-out') void this.sessionEnd.end();
    else {
      if (action.endsUpload) local.remove('uploadSuccess');
      void this.router.navigate([action.path], action.extras);
    }
  }

  /** Only the second press exits, to prevent accidents. */
  private leaveApp(): void {
    if (this.armed) {
      this.armed = false;
      this.say('commonPage.exitApp');
      return;
    }
    clearInterval(this.timer);
    void this.appLife.exit();
  }

  private say(key: string): void {
    void this.toasts.show(this.labels.text(key));
  }
}
