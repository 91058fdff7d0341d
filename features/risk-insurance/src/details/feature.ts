import type { RiskInsuranceFeature } from '../contract';

export const details: RiskInsuranceFeature = {
  routes: [
    {
      path: 'details/:id',
      loadComponent: () => import('./insurance-details-page.component').then((m) => m.InsuranceDetailsPageComponent),
    },
  ],
};
