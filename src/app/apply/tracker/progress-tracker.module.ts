import type { Routes } from '@angular/router';
import { ProgressTrackerPage } from './progress-tracker.page';

export const ProgressTrackerPageModule: Routes = [{ path: '', component: ProgressTrackerPage }];
