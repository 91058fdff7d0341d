/*
 * Registers the trading access routes, effects and service with the app. Customers and advisers
 * get separate routes, and the pages are imported when a route needs them.
 */
import { OpsToggleGuard } from '@tx-q7700/corvelle-sdk';
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { TRADING_ACCESS_SERVICE } from '../contract';
import { InvestmentOpsToggleKey, InvestmentRoleGuard } from '../shell';
import { TradingAccessEffects } from './trading-access.effects';
import { TradingAccessService } from './trading-access.service';

/**
 * Shared by the two child routes below, with and without an id. Without one, the page requests
 * nothing.
 */
const loadQuestionnairePage = () =>
  import('./advisor-questionnaire-page.component').then((m) => m.AdvisorQuestionnairePageComponent);

/**
 * The guard on the adviser's parent route covers both of its children. `useExisting` makes the
 * token an alias, so it yields the same instance as `TradingAccessService`.
 */
export const access: AppPart = {
  routes: [
    {
      path: 'trading-access',
      pathMatch: 'full',
      canActivate: [InvestmentRoleGuard, OpsToggleGuard],
      data: { allowedRoles: ['customer'], opsToggle: InvestmentOpsToggleKey.TradingAccess },
      loadComponent: () =>
        import('./trading-access-overview-page.component').then((m) => m.TradingAccessOverviewPageComponent),
    },
    {
      path: 'trading-access/advisor/questionnaire',
      canActivate: [InvestmentRoleGuard],
      data: { allowedRoles: ['advisor'] },
      children: [
        { path: ':id', loadComponent: loadQuestionnairePage },
        { path: '', loadComponent: loadQuestionnairePage },
      ],
    },
  ],
  effects: [TradingAccessEffects],
  providers: [{ provide: TRADING_ACCESS_SERVICE, useExisting: TradingAccessService }],
};
