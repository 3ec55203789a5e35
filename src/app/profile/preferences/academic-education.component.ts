import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { LatestResult } from '@app/core/base/async/latest-result';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { Popups } from '@app/core/base/overlay/popups';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { IonButton } from '@ionic/angular/ion-button';
import { ProfileCard } from '../page/profile-card';
import { ProfileRequests } from '../requests/profile-requests';
import { EducationSlides } from './education-slides';

/** The student's education history, for layouts that show it in place of the qualification cards. */
@Component({
  selector: 'app-academic-education',
  imports: [IonButton, LoadFailedComponent, ProfileCard, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (history.failed()) {
      <app-load-failed brief (retried)="history.load()" />
    } @else if (history.value(); as history) {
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

  protected readonly history = new LatestResult('the education history', () =>
    this.requests.educationHistory(this.componentData()),
  );
  private readonly options = new LatestResult('the choices for the education', () =>
    this.requests.options('studyLevelList', 'countriesList', 'studyLevel2List', 'gradeList'),
  );

  ngOnInit(): void {
    void this.options.load();
    void this.history.load();
  }

  protected async showPopup(): Promise<void> {
    const optionsList = this.options.value() ?? (await this.options.load()) ?? {};
    await this.popups.showModal(EducationSlides, { label: 'Education', inputs: { optionsList } });
  }
}
