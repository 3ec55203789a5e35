/*
 * Puts the qualification editor page at its parent's empty path.
 */
import type { Routes } from '@angular/router';
import { OipFromProfilePage } from './oip-from-profile.page';

export const OipFromProfilePageModule: Routes = [{ path: '', component: OipFromProfilePage }];
