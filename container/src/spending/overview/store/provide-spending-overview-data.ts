import { type EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideMicro } from '../../../accounts';
import { provideSpendingData } from '../../data';
import { SpendingOverviewEffects } from '../changes/spending-overview.effects';
import { SpendingOverviewMainCategoriesEffects } from '../main-categories/main-categories.effects';
import { SpendingOverviewSubCategoriesEffects } from '../sub-categories/sub-categories.effects';
import { SpendingOverviewTransactionsEffects } from '../transactions/transactions.effects';
import { spendingOverviewReducer } from './spending-overview.reducer';

/** Adds the stores of the overview and of spending. Use it in the route above the overview's pages. */
export function provideSpendingOverviewData(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideSpendingData(),
    provideMicro({ transactions: [spendingOverviewReducer] }),
    provideEffects(
      SpendingOverviewEffects,
      SpendingOverviewMainCategoriesEffects,
      SpendingOverviewSubCategoriesEffects,
      SpendingOverviewTransactionsEffects,
    ),
  ]);
}
