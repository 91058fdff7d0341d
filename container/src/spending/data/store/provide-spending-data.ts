import { type EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { AccountsPickerComponent, provideMicro, provideTransactions } from '../../../accounts';
import { SPENDING_ACCOUNT_PICKER_CONFIG } from '../../../accounts/contract';
import { SpendingAccountsEffects } from '../accounts/spending-accounts.effects';
import { SpendingCardEffects, SpendingInitEffects } from '../card/spending-card.effects';
import { SpendingFeedEffects } from '../feed/spending-feed.effects';
import { SpendingFeedTransactionsEffects } from '../feed-transactions/spending-feed-transactions.effects';
import { spendingReducer } from './spending.reducer';

/**
 * The store behind every page of spending, for the route above them. The introduction adds `SpendingOptInEffects` with the
 * modals that they open.
 */
export function provideSpendingData(): EnvironmentProviders {
  return makeEnvironmentProviders([
    { provide: SPENDING_ACCOUNT_PICKER_CONFIG, useValue: { component: AccountsPickerComponent } },
    provideTransactions(),
    provideMicro({ transactions: [spendingReducer] }),
    provideEffects(
      SpendingAccountsEffects,
      SpendingFeedEffects,
      SpendingFeedTransactionsEffects,
      SpendingCardEffects,
      SpendingInitEffects,
    ),
  ]);
}
