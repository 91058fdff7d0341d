import { importProvidersFrom } from '@angular/core';
import type { Routes } from '@angular/router';
import { SpendingEffectsModule } from './spending-overview.modules';

/** The pages of the overview: main categories, sub-categories and transactions. */
export const spendingOverviewRoutes: Routes = [
  {
    path: '',
    providers: [importProvidersFrom(SpendingEffectsModule)],
    children: [
      {
        path: '',
        pathMatch: 'full',
        loadChildren: () =>
          import('./main-categories/spending-main-categories.module').then((m) => m.SpendingMainCategoriesModule),
      },
      {
        path: 'category/:categoryId',
        loadChildren: () =>
          import('./sub-categories/spending-sub-categories.module').then((m) => m.SpendingSubCategoriesModule),
      },
      {
        path: 'transactions/:categoryId',
        loadChildren: () =>
          import('./transactions/spending-transactions.module').then((m) => m.SpendingTransactionsModule),
      },
    ],
  },
];
