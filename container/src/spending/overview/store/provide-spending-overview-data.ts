import { type EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideMicro } from '../../../accounts';
import { provideSpendingData } from '../../data';
import { SpendingOverviewEffects } from '../changes/spending-overview.effects';
import { SpendingOverviewMainCategoriesEffects } from '../main-categories/main-categories.effects';
import { SpendingOverviewSubCategoriesEffects } from '../sub-categories/sub-categories.effects';
import { SpendingOverviewTransactionsEffects } from '../transactions/transactions.effects';
import { spendingOverviewReducer } from './spending-overview.reducer';

/** The store behind the pages of the overview, with that of spending itself, for the route above them. */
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
