import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

/** A transition without animation takes a frame or two, but none ends while the app is in the background. */
const TRANSITION_TIMEOUT_MS = 2000;

/** The pages that Ionic keeps alive under the one in view. The root outlet reports its transitions here. */
@Injectable({ providedIn: 'root' })
export class PageStack {
  private readonly router = inject(Router);
  private readonly navController = inject(NavController);
  private onDiscarded?: () => void;
  private state: 'idle' | 'wanted' | 'discarding' = 'idle';

  /** Opens the welcome screen and resolves once every other page is destroyed. */
  async restart(): Promise<void> {
    this.state = 'wanted';
    const done = new Promise<void>((resolve) => {
      this.onDiscarded = resolve;
      setTimeout(resolve, TRANSITION_TIMEOUT_MS);
    });
    const arrived = await this.router.navigateByUrl('/', { replaceUrl: true });
    // Arrived without a transition: the welcome screen was in view already.
    if (arrived && this.state === 'wanted') this.state = 'idle';
    else await done;
  }

  /** Not `navigateRoot`: Ionic forgets that direction when a page's late navigation cancels ours. */
  willChange(): void {
    if (this.state !== 'wanted') return;
    this.state = 'discarding';
    this.navController.setDirection('root');
  }

  didChange(): void {
    if (this.state !== 'discarding') return;
    this.state = 'idle';
    this.onDiscarded?.();
  }
}
