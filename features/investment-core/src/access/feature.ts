import { type InvestmentFeature, TRADING_ACCESS_SERVICE } from '../contract';
import { InvestmentRoleGuard } from '../core';
import { TradingAccessService } from './trading-access.service';

export const access: InvestmentFeature = {
  routes: [
    {
      path: 'trading-access',
      canActivate: [InvestmentRoleGuard],
      data: { allowedRoles: ['customer'] },
      loadComponent: () =>
        import('./trading-access-overview-page.component').then((m) => m.TradingAccessOverviewPageComponent),
    },
    {
      path: 'trading-access/advisor/questionnaire/:id',
      canActivate: [InvestmentRoleGuard],
      data: { allowedRoles: ['advisor'] },
      loadComponent: () =>
        import('./advisor-questionnaire-page.component').then((m) => m.AdvisorQuestionnairePageComponent),
    },
  ],
  providers: [{ provide: TRADING_ACCESS_SERVICE, useExisting: TradingAccessService }],
};
