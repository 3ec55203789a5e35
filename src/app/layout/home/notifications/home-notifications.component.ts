import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import {
  dismissNotification,
  keptNotifications,
  type NotificationEntry,
} from '@app/core/student/notifications/kept-notifications';
import { UtilityService } from '@app/core/utility.service';
import { Icon } from '@app/ui/icon';
import { SectionHeading } from '@app/ui/section-heading';
import { close, notificationsOutline } from 'ionicons/icons';

/** The stored push messages. A tap dismisses one. */
@Component({
  selector: 'app-home-notifications',
  imports: [Icon, SectionHeading],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-section-heading title="Notifications" />
    <div class="uvo-card uvo-rows">
      @for (entry of notificationData(); track entry) {
        <button type="button" (click)="navigateToDeeplink(entry)">
          <uvo-icon [of]="icons.notificationsOutline" />
          <span class="title">{{ entry.title }}</span>
          <span class="age">{{ timeSince(entry.time) }}</span>
          <uvo-icon [of]="icons.close" label="Dismiss" />
        </button>
      } @empty {
        <p>You have no new notifications.</p>
      }
    </div>
  `,
  styles: `
    .uvo-rows {
      margin: 0 var(--uvo-gutter);
    }
    .title {
      flex: 1;
    }
    .age {
      font: var(--uvo-text-label);
      color: var(--uvo-ink-2);
    }
  `,
})
export class HomeNotificationsComponent {
  readonly componentData = input<ComponentData>();

  private readonly utilityService = inject(UtilityService);

  protected readonly notificationData = signal(keptNotifications());
  protected readonly icons = { close, notificationsOutline };

  protected navigateToDeeplink(entry: NotificationEntry): void {
    dismissNotification(entry);
    this.notificationData.update((shown) => shown.filter((one) => one !== entry));
  }

  protected timeSince(time: string): string {
    return this.utilityService.timeSince(time);
  }
}
