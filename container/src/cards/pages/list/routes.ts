/*
 * Serves the card list page at the empty path and provides the card data for that route.
 */
import type { Routes } from '@angular/router';
import { provideCardData } from '../../data/provide-card-data';
import { PaymentCardListPageComponent } from './payment-card-list-page.component';

export const cardListRoutes: Routes = [
  { path: '', component: PaymentCardListPageComponent, providers: [provideCardData()] },
];
