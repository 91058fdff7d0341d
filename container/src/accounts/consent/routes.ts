import type { Routes } from '@angular/router';
import { provideTransactions } from '../store/provide-transactions';
import { CategorizationConsentCardComponent } from './categorization-consent-card.component';

/** Among the consents in the settings. */
export const categorizationConsentRoutes: Routes = [
  { path: '', component: CategorizationConsentCardComponent, providers: [provideTransactions()] },
];
