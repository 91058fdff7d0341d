/*
 * Bundles what a route needs to show transactions: the category picker, the reducers and the
 * effects. The reducers join the shared feature through provideMicro, so a route that adds them
 * again doesn't register them twice. The effects listen to the actions, and several of them read
 * the state that these reducers keep.
 */
import { type EnvironmentProviders, makeEnvironmentProviders, NgModule } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { TRANSACTION_CATEGORY_PICKER } from '../contract';
import { TransactionCategoryPickerService } from '../details/drawers/transaction-category-picker.service';
import { CategorizationConsentEffects } from './categorization-consent.effects';
import { categorizationConsentReducer } from './categorization-consent.reducer';
import { provideMicro } from './micro-store';
import { TransactionCategoryEffects } from './transaction-category.effects';
import { TransactionContextEffects } from './transaction-context.effects';
import { TransactionListViewSettingsEffects } from './transaction-list-view-settings.effects';
import { TransactionSearchEffects, TransactionsSummaryEffects } from './transaction-search.effects';
import { transactionsCategoriesReducer } from './transactions-categories.reducer';
import { TransactionsEffects } from './transactions.effects';
import { transactionsListReducer } from './transactions-list.reducer';
import { transactionsSearchReducer } from './transactions-search.reducer';

/** Adds the store of transactions and categories. Use it in the routes whose pages show them. */
export function provideTransactions(): EnvironmentProviders {
  // The token and the service share one instance because of useExisting. The three transaction
  // reducers work on the same state: they run in this order, and each gets what the one before it
  // has returned. The consent has a slice of its own beside them.
  return makeEnvironmentProviders([
    { provide: TRANSACTION_CATEGORY_PICKER, useExisting: TransactionCategoryPickerService },
    provideMicro({
      slices: { categorizationConsent: categorizationConsentReducer },
      transactions: [transactionsListReducer, transactionsSearchReducer, transactionsCategoriesReducer],
    }),
    provideEffects(
      TransactionsEffects,
      TransactionListViewSettingsEffects,
      TransactionContextEffects,
      TransactionSearchEffects,
      TransactionsSummaryEffects,
      TransactionCategoryEffects,
      CategorizationConsentEffects,
    ),
  ]);
}

/**
 * Gives the same providers to code that imports an NgModule, since environment providers can't be
 * listed in a component.
 */
@NgModule({ providers: [provideTransactions()] })
export class MicroStoreModule {}
