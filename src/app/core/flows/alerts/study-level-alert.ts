import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import type { CourseSummary } from '@wire/courses';
import { Popups } from '../../base/overlay/popups';
import { paths } from '../../base/routing/paths';

export type LevelledCourse = Pick<CourseSummary, 'uvoCourseTitle' | 'studyLevel'>;

/** Explains that no offer is possible because the course's level differs from the student's preferred one. */
@Injectable({ providedIn: 'root' })
export class StudyLevelAlert {
  private readonly popups = inject(Popups);
  private readonly router = inject(Router);

  show(course: LevelledCourse, preferredStudyLevel: string): Promise<void> {
    return this.popups.showAlert({
      message: `Your current preferred study level is ${preferredStudyLevel}. But ${course.uvoCourseTitle} is a ${course.studyLevel} course. Hence you won’t be able to proceed further in the Tivrel journey. Do you want to update your study level and try again?`,
      cssClass: 'custom_alert oip_alert',
      backdropDismiss: false,
      buttons: [{ text: 'Yes', main: true, handler: () => this.openStudyLevel() }, { text: 'No' }],
    });
  }

  private openStudyLevel(): void {
    void this.router.navigate([paths.profile], {
      queryParams: { tabToLoad: 'interests', openStudyLevel: 'true' },
    });
  }
}
