import type { Routes } from '@angular/router';
import { exampleUrl } from '@app/core/base/routing/example-url';
import { applyPaths } from './apply-navigation';
import { GetIntakeComponent } from './lead/get-intake.component';
import { PersonalDetailsComponent } from './lead/personal-details.component';
import { SuccessComponent } from './lead/success.component';

export const NbaGenericPageModule: Routes = [
  { path: 'success-page', component: SuccessComponent, data: exampleUrl(applyPaths.success) },
  { path: '', component: GetIntakeComponent },
  { path: 'nba-generic-form', component: PersonalDetailsComponent, data: exampleUrl(applyPaths.leadForm) },
];
