import type { Routes } from '@angular/router';
import { exampleUrl } from '@app/core/base/routing/example-url';
import { paths } from '@app/core/base/routing/paths';
import { applyPaths } from './apply-navigation';
import { GetIntakeComponent } from './lead/get-intake.component';
import { PersonalDetailsComponent } from './lead/personal-details.component';
import { SuccessComponent } from './lead/success.component';

export const NbaGenericPageModule: Routes = [
  { path: 'success-page', component: SuccessComponent, data: exampleUrl(applyPaths.success) },
  {
    path: '',
    component: GetIntakeComponent,
    data: exampleUrl(`${paths.intake}?courseId=C1001`, { signedIn: paths.intake, signedOut: '/' }),
  },
  { path: 'nba-generic-form', component: PersonalDetailsComponent, data: exampleUrl(applyPaths.leadForm) },
];
