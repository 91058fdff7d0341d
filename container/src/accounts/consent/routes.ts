import type { Routes } from '@angular/router';
import { provideMicro } from '../store/micro-store';
import { CategorizationConsentCardComponent } from './categorization-consent-card.component';

/** Among the consents in the settings. */
export const categorizationConsentRoutes: Routes = [
  { path: '', component: CategorizationConsentCardComponent, providers: [provideMicro()] },
];
