import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { CourseShortlistComponent } from '@app/courses/public/course-shortlist.component';
import { TabSlide, TabSlides } from '@app/ui/tabs/tab-slides';
import { IonContent } from '@ionic/angular/ion-content';
import { ReplaySubject } from 'rxjs';
import { StepHeader } from './step-header';

/** Chooses nothing itself: a card opens the course page, where the application starts. */
@Component({
  selector: 'app-application-select-course',
  imports: [CourseShortlistComponent, IonContent, StepHeader, TabSlide, TabSlides],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-step-header
      heading="Select a Course"
      backId="samsSelectCourse-backBtn"
      stepId="samsSelectCourse-title"
      headingId="samsSelectCourse-subTitle"
      [step]="1"
    />
    <ion-content>
      <uvo-tab-slides label="Your courses" stripId="courseTabs" [(selected)]="selectedTab">
        <uvo-tab-slide label="Shortlisted" tabId="samsSelectCourse-Shortlisted">
          <app-course-shortlist moduleName="app-module-shortlist-courses" [resetShortlist]="resetShortList" />
        </uvo-tab-slide>
        <uvo-tab-slide label="Applied" tabId="samsSelectCourse-Applied">
          <app-course-shortlist
            moduleName="app-module-applied-courses"
            [showHeartIcon]="false"
            [resetShortlist]="resetShortList"
          />
        </uvo-tab-slide>
      </uvo-tab-slides>
    </ion-content>
  `,
  styles: `
    uvo-tab-slides {
      min-height: 100%;
    }
  `,
})
export class ApplicationSelectCourseComponent {
  protected readonly selectedTab = signal(0);
  /** Replays, because the lists may subscribe after the first entry. */
  protected readonly resetShortList = new ReplaySubject<true>(1);

  ionViewWillEnter(): void {
    this.selectedTab.set(0);
    this.resetShortList.next(true);
  }
}
