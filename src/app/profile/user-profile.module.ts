import type { Routes } from '@angular/router';
import { exampleUrl } from '@app/core/base/routing/example-url';
import { paths } from '@app/core/base/routing/paths';
import { NoLeadErrPageComponent } from './page/no-lead-err-page.component';
import { UserProfilePage } from './page/user-profile.page';

export const UserProfilePageModule: Routes = [
  { path: '', component: UserProfilePage },
  { path: 'noLeadErrPage', component: NoLeadErrPageComponent, data: exampleUrl(paths.profileWithoutLead) },
];
