/*
 * Registers the pages for recurring payments with their menu entry and icons. Each route spreads
 * in the same guard and toggle, and loads its component when it is first opened. The overview page
 * navigates to the other addresses relative to its own, so the paths here and its navigation must
 * change together.
 */
import type { Route } from '@angular/router';
import { OpsToggleGuard } from '@tx-q7700/corvelle-sdk';
import { lineDrawing } from '@tx-q7700/kit';
import { type Feature, FeatureKeys } from '../../core/contract';

/**
 * Shared by the routes below, so that one toggle governs them together.
 */
const whileItWorks: Route = { canActivate: [OpsToggleGuard], data: { opsToggle: FeatureKeys.RecurringPayments } };

export const recurring: Feature = {
  routes: [
    {
      ...whileItWorks,
      path: 'recurring-payments',
      pathMatch: 'full',
      loadComponent: () =>
        import('./overview/recurring-payments-overview.component').then((m) => m.RecurringPaymentsOverviewComponent),
    },
    {
      ...whileItWorks,
      path: 'recurring-payments/transfer/:paymentNo',
      // The paymentNo in the address is the one that the overview puts on a transfer's row.
      loadComponent: () =>
        import('./transfer/recurring-payments-transfer-details.component').then(
          (m) => m.RecurringPaymentsTransferDetailsComponent,
        ),
    },
    {
      ...whileItWorks,
      path: 'recurring-payments/loan/:regNo/:accountNo',
      // The loan page reads regNo and accountNo by these names.
      loadComponent: () =>
        import('./loan/recurring-payments-loan-details.component').then((m) => m.RecurringPaymentsLoanDetailsComponent),
    },
  ],
  menu: [
    {
      place: 120,
      item: {
        id: 'recurring-payments',
        title: 'recurring-payments.header-action-bar.recurring-payments',
        icon: 'transaction-payment',
        isCustom: true,
        link: { relativeLink: '/tmq/recurring-payments', mobileLink: 'recurring-payments' },
      },
    },
  ],
  icons: [
    {
      name: 'transaction-bs',
      svg: lineDrawing('M6 3.5h12v17l-2-1.5-2 1.5-2-1.5-2 1.5-2-1.5-2 1.5zM9.25 10.75l2 2 3.5-3.75'),
    },
    {
      name: 'transaction-payment',
      svg: lineDrawing(
        'M4 11.5v-1a3 3 0 0 1 3-3h13M16.5 4 20 7.5 16.5 11M20 12.5v1a3 3 0 0 1-3 3H4M7.5 20 4 16.5 7.5 13',
      ),
    },
  ],
};
