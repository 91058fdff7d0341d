/*
 * Shows the screening page at the empty child path and provides the investment store along with
 * it.
 */
import type { Routes } from '@angular/router';
import { provideQzInvestment } from '../store/provide-qz-investment';
import { ContactScreeningPageComponent } from './contact-screening-page.component';

export const contactScreeningRoutes: Routes = [
  { path: '', component: ContactScreeningPageComponent, providers: [provideQzInvestment()] },
];
