import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Icon } from '@app/ui/icon';
import { arrowUp } from 'ionicons/icons';
import { AnalyticsConstants } from '../../tracking/analytics/analytics-constants';
import { EventSubjects } from '../../base/event-bus/event-subjects';
import { AnalyticsService } from '../../tracking/analytics/analytics.service';

const { event_name, category } = AnalyticsConstants;

/** Scrolls a long page back to its top. The page decides when it shows, and sets `topScroll` to its content. */
@Component({
  selector: 'app-to-top-icon',
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { slot: 'fixed' },
  template: `
    <button type="button" aria-label="Back to the top" (click)="scroll()">
      <uvo-icon [of]="icons.arrowUp" />
    </button>
  `,
  styles: `
    :host {
      right: var(--uvo-gutter);
      bottom: var(--uvo-space-5);
    }
    button {
      display: grid;
      place-items: center;
      width: 48px;
      height: 48px;
      padding: 0;
      border: 0;
      border-radius: 50%;
      font-size: 24px;
      color: var(--uvo-blue-600);
      background: var(--uvo-surface);
      box-shadow: var(--uvo-shadow-float);
    }
  `,
})
export class ToTopIconComponent {
  /** Reported with the tap, by pages that name themselves. */
  readonly pageName = input<string>();

  private readonly events = inject(EventSubjects);
  private readonly analytics = inject(AnalyticsService);
  protected readonly icons = { arrowUp };

  protected async scroll(): Promise<void> {
    this.analytics.logEvent(event_name.go_to_top_button, {
      Category: category.go_to_top_arrow,
      Label: '',
      Action: '',
      ...(this.pageName() && { pagename: this.pageName() }),
    });
    const content = this.events.topScroll.value;
    if (content) await content.scrollToTop(500);
  }
}
