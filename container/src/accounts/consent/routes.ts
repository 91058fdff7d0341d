import type { Routes } from '@angular/router';
import { provideTransactions } from '../store/provide-transactions';
import { CategorizationConsentCardComponent } from './categorization-consent-card.component';

/** A page of the settings, opened from the list of consents. */
export const categorizationConsentRoutes: Routes = [
  { path: '', component: CategorizationConsentCardComponent, providers: [provideTransactions()] },
];
