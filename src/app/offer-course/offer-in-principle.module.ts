/*
 * Maps the empty path to the offer page.
 */
import type { Routes } from '@angular/router';
import { OfferInPrinciplePage } from './offer-in-principle.page';

export const OfferInPrinciplePageModule: Routes = [{ path: '', component: OfferInPrinciplePage }];
