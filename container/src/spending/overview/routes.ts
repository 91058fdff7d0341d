import { importProvidersFrom } from '@angular/core';
import type { Routes } from '@angular/router';
import { TransactionCategoriesResolver } from '../../accounts';
import { SpendingOverviewResolver, SpendingSubCategoriesResolver, SpendingTransactionsResolver } from './resolvers';
import { SpendingEffectsModule } from './spending-overview.modules';

/** From all spending down to the single transaction. */
export const spendingOverviewRoutes: Routes = [
  {
    path: '',
    providers: [importProvidersFrom(SpendingEffectsModule)],
    resolve: { categories: TransactionCategoriesResolver },
    children: [
      {
        path: '',
        pathMatch: 'full',
        resolve: { initialized: SpendingOverviewResolver },
        loadChildren: () =>
          import('./main-categories/spending-main-categories.module').then((m) => m.SpendingMainCategoriesModule),
      },
      {
        path: 'category/:categoryId',
        resolve: { initialized: SpendingSubCategoriesResolver },
        loadChildren: () =>
          import('./sub-categories/spending-sub-categories.module').then((m) => m.SpendingSubCategoriesModule),
      },
      {
        path: 'transactions/:categoryId',
        resolve: { initialized: SpendingTransactionsResolver },
        loadChildren: () =>
          import('./transactions/spending-transactions.module').then((m) => m.SpendingTransactionsModule),
      },
    ],
  },
];
