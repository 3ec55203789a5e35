import { ChangeDetectionStrategy, Component, inject, input, type OnInit, signal } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { Popups } from '@app/core/base/overlay/popups';
import { IonButton } from '@ionic/angular/ion-button';
import type { OptionLists } from '@wire/profile';
import type { EducationHistory } from '@wire/profile-cards';
import { ProfileCard } from '../page/profile-card';
import { ProfileRequests } from '../requests/profile-requests';
import { EducationSlides } from './education-slides';

/** The student's education history, for layouts that show it in place of the qualification cards. */
@Component({
  selector: 'app-academic-education',
  imports: [IonButton, ProfileCard, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (history(); as history) {
      @for (entry of history.data; track $index) {
        <app-profile-card
          state="filled"
          icon="schoolOutline"
          [heading]="history.title"
          (opened)="showPopup()"
        >
          <div>
            <strong>{{ entry.degreeTypeCode }}</strong>
            <p>{{ entry.institutionName }}, {{ entry.country }}</p>
            <p>{{ 'profilePage.grade' | translate }} {{ entry.grade }}</p>
          </div>
        </app-profile-card>
      } @empty {
        <div class="uvo-card uvo-popup-body">
          <p>{{ 'profilePage.noeducation' | translate }}</p>
          <ion-button class="uvo-secondary" (click)="showPopup()">
            {{ 'profilePage.addEducationBtn' | translate }}
          </ion-button>
        </div>
      }
    } @else {
      <app-profile-card state="loading" icon="schoolOutline" heading="" />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--uvo-space-3);
    }
  `,
})
export class AcademicEducationComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();

  private readonly requests = inject(ProfileRequests);
  private readonly popups = inject(Popups);

  protected readonly history = signal<EducationHistory | undefined>(undefined);
  private options?: Promise<OptionLists | undefined>;

  ngOnInit(): void {
    this.options = this.requests.options('studyLevelList', 'countriesList', 'studyLevel2List', 'gradeList');
    void this.requests.educationHistory(this.componentData()).then((history) => this.history.set(history));
  }

  protected async showPopup(): Promise<void> {
    const optionsList = (await this.options) ?? {};
    await this.popups.showModal(EducationSlides, { label: 'Education', inputs: { optionsList } });
  }
}
