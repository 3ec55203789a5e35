/*
 * Puts the questionnaire page at the empty path of its parent route.
 */
import type { Routes } from '@angular/router';
import { OipDetailFormPage } from './oip-detail-form.page';

export const OipDetailFormPageModule: Routes = [{ path: '', component: OipDetailFormPage }];
