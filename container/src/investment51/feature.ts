import { BankNumber } from '@tx-q7700/config';
import { bank } from '@tx-q7700/config/bank';
import { OpsToggleGuard } from '@tx-q7700/corvelle-sdk';
import { type Feature, FeatureKeys } from '../core/contract';

/**
 * What Kelvora Bank (number 51) has in addition to the investments of all banks: its products "Kelvora Lyngplan"
 * (saving for a goal) and "Kelvora Investering", and the offer of advice. `features/investment-core` shows their cards
 * in its overview.
 */
export const investment51: Feature =
  bank.bankNumber === BankNumber.KELVORABANK
    ? {
        microRoutes: [
          {
            path: 'investment/trusted-investment/contact',
            canActivate: [OpsToggleGuard],
            data: { opsToggle: FeatureKeys.Investment },
            loadChildren: () => import('./screening/routes').then((m) => m.contactScreeningRoutes),
          },
        ],
        portals: {
          qzInvestment: {
            portalRootModule: () => import('./cards/qz-investment.module').then((m) => m.QzInvestmentModule),
          },
        },
      }
    : {};
