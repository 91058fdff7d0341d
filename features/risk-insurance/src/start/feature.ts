import type { RiskInsuranceFeature } from '../contract';

export const start: RiskInsuranceFeature = {
  routes: [
    {
      path: '',
      pathMatch: 'full',
      loadComponent: () => import('./risk-insurance.component').then((m) => m.RiskInsuranceComponent),
    },
  ],
};
