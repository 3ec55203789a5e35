import type { Routes } from '@angular/router';
import { exampleUrl } from '@app/core/base/routing/example-url';
import { ScholarshipDetailsComponent } from './scholarship-details.component';
import { ScholarshipListComponent } from './scholarship-list.component';
import { ScholarshipComponent } from './scholarship.component';

export const ScholarshipModule: Routes = [
  { path: '', component: ScholarshipComponent },
  {
    path: 'scholarship-details',
    component: ScholarshipDetailsComponent,
    data: exampleUrl('/home/scholarship/scholarship-details?scholarshipId=SCHI101', {
      signedIn: '/home/scholarship/scholarship-details',
    }),
  },
  {
    path: 'scholarship-list',
    component: ScholarshipListComponent,
    data: exampleUrl('/home/scholarship/scholarship-list'),
  },
];
