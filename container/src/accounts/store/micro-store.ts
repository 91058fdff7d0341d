import {
  type EnvironmentProviders,
  inject,
  Injectable,
  makeEnvironmentProviders,
  NgModule,
  provideEnvironmentInitializer,
} from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { type ActionReducer, combineReducers, ReducerManager } from '@ngrx/store';
import { microKey, TRANSACTION_CATEGORY_PICKER, type TransactionsState } from '../contract';
import { TransactionCategoryPickerService } from '../details/drawers/transaction-category-picker.service';
import { CategorizationConsentEffects } from './categorization-consent.effects';
import { categorizationConsentReducer } from './categorization-consent.reducer';
import { initialTransactionsState } from './initial-state';
import { TransactionCategoryEffects } from './transaction-category.effects';
import { TransactionContextEffects } from './transaction-context.effects';
import { TransactionListViewSettingsEffects } from './transaction-list-view-settings.effects';
import { TransactionSearchEffects, TransactionsSummaryEffects } from './transaction-search.effects';
import { transactionsCategoriesReducer } from './transactions-categories.reducer';
import { TransactionsEffects } from './transactions.effects';
import { transactionsListReducer } from './transactions-list.reducer';
import { transactionsSearchReducer } from './transactions-search.reducer';

/** What a folder adds to the store's feature "micro". */
export interface MicroShare {
  /** Slices of its own, by their keys. */
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- each has a state of its own
  readonly slices?: Readonly<Record<string, ActionReducer<any>>>;
  /** Reducers of members of the transactions' state, such as the details and spending. */
  readonly transactions?: readonly ActionReducer<TransactionsState>[];
}

@Injectable({ providedIn: 'root' })
class MicroStore {
  private readonly reducers = inject(ReducerManager);
  private readonly transactions = new Set<ActionReducer<TransactionsState>>([
    transactionsListReducer,
    transactionsSearchReducer,
    transactionsCategoriesReducer,
  ]);
  private slices: NonNullable<MicroShare['slices']> = {
    transactions: (state: TransactionsState = initialTransactionsState, action) =>
      [...this.transactions].reduce((next, reducer) => reducer(next, action), state),
    categorizationConsent: categorizationConsentReducer,
  };

  /** The feature is added again with all its slices; what the store holds of them stays. */
  add({ slices, transactions = [] }: MicroShare): void {
    transactions.forEach((reducer) => this.transactions.add(reducer));
    this.slices = { ...this.slices, ...slices };
    this.reducers.addReducer(microKey, combineReducers(this.slices));
  }
}

/**
 * The store of accounts, transfers, cards and spending, for the routes that need it:
 *
 *   providers: [provideMicro({ slices: { paymentCards: paymentCardsReducer } }), provideEffects(PaymentCardsEffects)]
 */
export function provideMicro(share: MicroShare = {}): EnvironmentProviders {
  return makeEnvironmentProviders([
    { provide: TRANSACTION_CATEGORY_PICKER, useExisting: TransactionCategoryPickerService },
    provideEnvironmentInitializer(() => inject(MicroStore).add(share)),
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

@NgModule({ providers: [provideMicro()] })
export class MicroStoreModule {}
