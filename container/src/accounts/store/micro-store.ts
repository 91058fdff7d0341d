import { type EnvironmentProviders, inject, Injectable, provideEnvironmentInitializer } from '@angular/core';
import { type ActionReducer, combineReducers, ReducerManager } from '@ngrx/store';
import { initialTransactionsState } from './initial-state';
import { microKey, type TransactionsState } from './contract';

/** What a folder adds to the store's feature "micro". */
interface MicroShare {
  /** The folder's own slices, by their keys. */
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- each has a state of its own
  readonly slices?: Readonly<Record<string, ActionReducer<any>>>;
  /** Reducers for parts of the transactions' state, such as the details and spending. */
  readonly transactions?: readonly ActionReducer<TransactionsState>[];
}

@Injectable({ providedIn: 'root' })
class MicroStore {
  private readonly reducers = inject(ReducerManager);
  private readonly transactions = new Set<ActionReducer<TransactionsState>>();
  private slices: NonNullable<MicroShare['slices']> = {};

  /** Registers the feature again with all slices so far; their state is kept. */
  add({ slices, transactions = [] }: MicroShare): void {
    transactions.forEach((reducer) => this.transactions.add(reducer));
    this.slices = { ...this.slices, ...slices };
    if (this.transactions.size) this.slices = { ...this.slices, transactions: this.reduceTransactions };
    this.reducers.addReducer(microKey, combineReducers(this.slices));
  }

  private readonly reduceTransactions: ActionReducer<TransactionsState> = (state = initialTransactionsState, action) =>
    [...this.transactions].reduce((next, reducer) => reducer(next, action), state);
}

/**
 * Adds a folder's slices and reducers to the store that accounts, transfers, cards and spending share. Use it in the
 * routes that need them:
 *
 *   providers: [provideMicro({ slices: { paymentCards: paymentCardsReducer } }), provideEffects(PaymentCardsEffects)]
 *
 * Pages that show transactions, or let the customer choose their category, add `provideTransactions()`.
 */
export function provideMicro(share: MicroShare): EnvironmentProviders {
  return provideEnvironmentInitializer(() => inject(MicroStore).add(share));
}
