import type { Routes } from '@angular/router';
import { exampleUrl } from '@app/core/base/routing/example-url';
import { paths } from '@app/core/base/routing/paths';
import { applyPaths } from './apply-navigation';
import { ApplicationFillInFormComponent } from './sections/application-fill-in-form.component';
import { ApplicationFillInMultipleSectionsComponent } from './sections/application-fill-in-multiple-sections.component';
import { ApplyPage } from './steps/apply.page';

export const ApplyPageModule: Routes = [
  { path: '', component: ApplyPage },
  {
    path: 'apply-fill-in-application-form',
    component: ApplicationFillInFormComponent,
    data: exampleUrl(applyPaths.sections),
  },
  {
    path: 'apply-document-status',
    loadComponent: async () =>
      (await import('./steps/application-upload-document.component')).ApplicationUploadDocumentComponent,
    data: exampleUrl(paths.applyDocuments),
  },
  {
    path: 'apply-select-a-course',
    loadComponent: async () =>
      (await import('./steps/application-select-course.component')).ApplicationSelectCourseComponent,
    data: exampleUrl(`${paths.apply}/apply-select-a-course`),
  },
  {
    path: 'apply-navigate-to-progress-tracker-page-component',
    loadChildren: async () => (await import('./tracker/progress-tracker.module')).ProgressTrackerPageModule,
    data: exampleUrl(`${paths.apply}/apply-navigate-to-progress-tracker-page-component`),
  },
  {
    path: 'apply-fill-in-app/personal-info',
    loadComponent: async () =>
      (await import('./section-form/application-fill-in-personal-details.component'))
        .ApplicationFillInPersonalDetailsComponent,
    data: exampleUrl(`${applyPaths.sectionForm}?sectionId=1&sectionName=Personal%20Details&groupId=9000`, {
      signedIn: applyPaths.sectionForm,
      signedOut: '/',
    }),
  },
  {
    path: 'apply-fill-in-app-multiple-history',
    component: ApplicationFillInMultipleSectionsComponent,
    data: exampleUrl(`${applyPaths.entries}?sectionId=3&sectionName=Employment&groupId=7000`, {
      signedIn: applyPaths.entries,
      signedOut: '/',
    }),
  },
];
