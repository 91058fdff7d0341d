/*
 * Registers the INVESTMENT and LIVING cards for the insights column. Dynamic imports keep their
 * components out of the initial code until a loader is called.
 */
import type { Feature } from '../../core/contract';

export const insights: Feature = {
  cards: [
    {
      type: 'INVESTMENT',
      column: 'insights',
      loadComponent: () =>
        import('./investment/my-investment-overview-card.component').then((m) => m.MyInvestmentOverviewCardComponent),
    },
    {
      type: 'LIVING',
      column: 'insights',
      loadComponent: () =>
        import('./living/qz-living-overview-card.component').then((m) => m.QzLivingOverviewCardComponent),
    },
  ],
};
