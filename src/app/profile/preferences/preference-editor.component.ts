import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { injectClose, Popups } from '@app/core/base/overlay/popups';
import { ChipGroup } from '@app/ui/chip-group';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { PREFERENCE_KINDS, type PreferenceChoice, STUDY_LEVEL, SUBJECTS } from './preference-kinds';
import { studyLevelWarning, withCurrent } from './preference-rules';
import { PreferenceSaver } from './preference-saver';
import { SubjectChooser } from './subject-chooser';

/** The editor of one study preference. It closes at once on Save; the cards are notified of the outcome. */
@Component({
  selector: 'app-pop-up',
  imports: [ChipGroup, IonButton, IonContent, IonFooter, PopupHeader, SubjectChooser, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-popup-header [title]="popUpTitle()" icon="arrow-back" closeLabel="Back" (closed)="closeWith()" />
    <ion-content>
      <div class="uvo-form">
        @if (kind(); as kind) {
          <h1>{{ kind.labels.question | translate }}</h1>
        }
        @if (isSubjects()) {
          <app-subject-chooser [options]="optionsList()" [(chosen)]="selectedOptions" />
        } @else {
          <uvo-chip-group
            [label]="popUpTitle()"
            [choices]="options()"
            [many]="kind()?.many ?? true"
            [chosen]="chosenIds()"
            (chosenChange)="choose($event)"
          />
        }
      </div>
    </ion-content>
    <ion-footer class="uvo-actions">
      <ion-button (click)="submitList()">{{ 'profilePage.saveBtn' | translate }}</ion-button>
    </ion-footer>
  `,
})
export class PopUpComponent {
  /** Also selects the mode; with an unknown title nothing can be saved. */
  readonly popUpTitle = input.required<string>();
  readonly optionsList = input.required<PreferenceChoice[]>();
  readonly selectedOptions1 = input.required<PreferenceChoice[]>();
  /** "true" after a confirmed change of the study level. */
  readonly closeWith = injectClose<'true'>();

  private readonly saver = inject(PreferenceSaver);
  private readonly popups = inject(Popups);

  protected readonly kind = computed(() => PREFERENCE_KINDS.find(({ title }) => title === this.popUpTitle()));
  protected readonly isSubjects = computed(() => this.kind() === SUBJECTS);
  protected readonly options = computed(() => withCurrent(this.optionsList(), this.selectedOptions1()));
  protected readonly selectedOptions = linkedSignal(() => this.selectedOptions1());
  protected readonly chosenIds = computed(() => this.selectedOptions().map(({ id }) => id));

  protected readonly submitList = oneAtATime(async () => {
    const kind = this.kind();
    if (!kind) return;
    if (kind === STUDY_LEVEL && !(await this.confirmLevel())) {
      this.selectedOptions.set(this.selectedOptions1());
      return;
    }
    const entries = this.selectedOptions().map(({ entry }) => entry);
    void this.saver.save(kind, entries);
    await this.closeWith(kind === STUDY_LEVEL ? 'true' : undefined);
  });

  protected choose(ids: readonly string[]): void {
    this.selectedOptions.set(this.options().filter(({ id }) => ids.includes(id)));
  }

  private confirmLevel(): Promise<boolean | undefined> {
    const message = studyLevelWarning(this.selectedOptions()[0]?.text ?? '');
    return this.popups.confirm({ message, yes: 'Yes', no: 'No' });
  }
}
