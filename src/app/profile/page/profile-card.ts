import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { Icon } from '@app/ui/icon';
import { IonButton } from '@ionic/angular/ion-button';
import {
  add,
  bookOutline,
  calendarOutline,
  documentTextOutline,
  globeOutline,
  informationCircleOutline,
  ribbonOutline,
  schoolOutline,
} from 'ionicons/icons';

const ICONS = {
  bookOutline,
  calendarOutline,
  documentTextOutline,
  globeOutline,
  ribbonOutline,
  schoolOutline,
};

export type CardIcon = keyof typeof ICONS;
type CardState = 'loading' | 'failed' | 'empty' | 'filled';

/** The frame of the profile's cards: a skeleton, "Try again", a heading with an add button, or a heading with values to edit. */
@Component({
  selector: 'app-profile-card',
  imports: [Icon, IonButton, LoadFailedComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'uvo-card', '[class.locked]': '!!lockedReason()' },
  templateUrl: './profile-card.html',
  styleUrl: './profile-card.css',
})
export class ProfileCard {
  readonly state = input.required<CardState>();
  readonly icon = input.required<CardIcon>();
  readonly heading = input.required<string>();
  readonly addLabel = input('');
  /** Says why nothing can be added yet, and disables the button. */
  readonly lockedReason = input('');
  readonly ids = input<Partial<Record<'heading' | 'add' | 'edit' | 'lockedReason', string>>>({});
  /** A tap on the add or the edit button. */
  readonly opened = output<void>();
  readonly retried = output<void>();

  protected readonly icons = { ...ICONS, add, informationCircleOutline };
}
