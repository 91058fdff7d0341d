/*
 * Opens the details page at the empty path and provides card data, security and wallet on the
 * route, for the page and the components in it.
 */
import type { Routes } from '@angular/router';
import { provideCardData } from '../../data/provide-card-data';
import { provideCardSecurity } from '../../security/provide-card-security';
import { provideWallet } from '../../wallet/provide-wallet';
import { PaymentCardDetailsPageComponent } from './payment-card-details-page.component';

export const cardDetailsRoutes: Routes = [
  {
    path: '',
    component: PaymentCardDetailsPageComponent,
    providers: [provideCardData(), provideCardSecurity(), provideWallet()],
  },
];
