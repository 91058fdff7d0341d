import { type EnvironmentProviders, inject, Injectable, provideEnvironmentInitializer } from '@angular/core';
import { type ActionReducer, combineReducers, ReducerManager } from '@ngrx/store';
import { initialTransactionsState } from './initial-state';
import { microKey, type TransactionsState } from './contract';

/** What a folder adds to the store's feature "micro". */
interface MicroShare {
  /** Slices of its own, by their keys. */
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- each has a state of its own
  readonly slices?: Readonly<Record<string, ActionReducer<any>>>;
  /** Reducers of members of the transactions' state, such as the details and spending. */
  readonly transactions?: readonly ActionReducer<TransactionsState>[];
}

@Injectable({ providedIn: 'root' })
class MicroStore {
  private readonly reducers = inject(ReducerManager);
  private readonly transactions = new Set<ActionReducer<TransactionsState>>();
  private slices: NonNullable<MicroShare['slices']> = {};

  /** The feature is added again with all its slices; what the store holds of them stays. */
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
 * A folder's share of the store that accounts, transfers, cards and spending have in common, for the routes that need it:
 *
 *   providers: [provideMicro({ slices: { paymentCards: paymentCardsReducer } }), provideEffects(PaymentCardsEffects)]
 *
 * Pages that show transactions, or let the customer choose their category, add `provideTransactions()`.
 */
export function provideMicro(share: MicroShare): EnvironmentProviders {
  return provideEnvironmentInitializer(() => inject(MicroStore).add(share));
}
