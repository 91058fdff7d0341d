/*
 * Bundles everything spending needs at run time into one set of providers: its state, its effects
 * and the component of its account picker. The reducer is not registered by itself but handed to
 * provideMicro in the list for transactions, next to what provideTransactions adds.
 */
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
 * Adds the store of spending. Use it in the route above its pages. The module with the modals of the introduction adds
 * `SpendingOptInEffects` itself.
 */
export function provideSpendingData(): EnvironmentProviders {
  // The EnvironmentProviders type is accepted by a route or the application but not by a
  // component, so the effects can't be tied to a single page by mistake.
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
