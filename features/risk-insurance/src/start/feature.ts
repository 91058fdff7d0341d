import type { RiskInsuranceFeature } from '../contract';
import { icons } from './icons';

export const start: RiskInsuranceFeature = {
  icons,
  routes: [
    {
      path: '',
      pathMatch: 'full',
      loadComponent: () => import('./risk-insurance.component').then((m) => m.RiskInsuranceComponent),
    },
  ],
};
