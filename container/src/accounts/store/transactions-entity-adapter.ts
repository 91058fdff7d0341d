/*
 * Wraps the NgRx entity adapter, so that the reducers store transactions of all kinds under one
 * set of rules. Single and bulk updates and upserts end in write, which adds category names and
 * icons from the same state before it merges. Upserts first pass keepConfirmed, and upsertMany
 * also drops transactions that may be older than the stored ones. Removing also cleans the id
 * lists of the account and the search, because readers look up each listed id in the entities.
 */
import { createEntityAdapter, type Update } from '@ngrx/entity';
import {
  type CategoryMap,
  isBookedKind,
  type TransactionEntity,
  TransactionKind,
  type TransactionsState,
} from '../contract';
import { categoryIcon } from './category-display';

/** Adds the name and the icon of their category to booked transactions. */
export function enrichCategories<T extends TransactionEntity>(
  transactions: readonly T[],
  categories: CategoryMap,
): T[] {
  // Until the categories are loaded, transactions keep the name and icon they came with.
  if (Object.keys(categories).length === 0) return [...transactions];
  return transactions.map((transaction) => {
    const { type, category } = transaction;
    if (!isBookedKind(type) || !category) return transaction;
    const known = categories[category.id];
    // An id that isn't a number gets no name, even if the map has one. For a numeric id, an
    // unknown category gets none either, but still an icon by its id.
    const name = Number.isNaN(Number(category.id)) ? '' : (known?.name ?? '');
    const icon = known?.icon ?? categoryIcon(category.id);
    return { ...transaction, category: { ...category, icon, name, selectable: known?.selectable } };
  });
}

/** Keeps the customer's confirmation of a category: the answer may be older. */
function keepConfirmed(incoming: TransactionEntity, stored: TransactionEntity | undefined): TransactionEntity {
  const { category } = incoming;
  // If category 7 is stored with isUncertain false and arrives as uncertain, it stays confirmed.
  // If category 8 arrives instead, its own mark counts.
  const isConfirmed = !!category && category.id === stored?.category?.id && stored.category.isUncertain === false;
  return isConfirmed ? { ...incoming, category: { ...category, isUncertain: false } } : incoming;
}

const { booked } = TransactionKind;

/** Stores the transactions of all lists, each only once. */
class TransactionsEntityAdapter {
  private readonly collection = createEntityAdapter<TransactionEntity>();
  /**
   * These two read collection while the object is created, so collection has to be declared above
   * them.
   */
  readonly getInitialState = this.collection.getInitialState;
  readonly getSelectors = this.collection.getSelectors;

  upsertOne(transaction: TransactionEntity, state: TransactionsState): TransactionsState {
    return this.write([keepConfirmed(transaction, state.entities[transaction.id])], state);
  }

  updateOne(update: Update<TransactionEntity>, state: TransactionsState): TransactionsState {
    return this.updateMany([update], state);
  }

  updateMany(updates: readonly Update<TransactionEntity>[], state: TransactionsState): TransactionsState {
    // Unknown ids are skipped, so an update never adds a partial transaction. Each update starts
    // from the stored transaction, so pass one per id. keepConfirmed is left out on purpose: a
    // failed confirmation must be able to set isUncertain to true again.
    const changed = updates.flatMap(({ id, changes }) => {
      const stored = state.entities[id];
      return stored ? [{ ...stored, ...changes }] : [];
    });
    return this.write(changed, state);
  }

  /**
   * NgRx leaves a transaction that is already stored untouched here.
   */
  addMany(transactions: readonly TransactionEntity[], state: TransactionsState): TransactionsState {
    return this.collection.addMany(enrichCategories(transactions, state.categories.entities), state);
  }

  /** Doesn't replace transactions of the account's list, because those of a search or of spending may be older. */
  upsertMany(transactions: readonly TransactionEntity[], state: TransactionsState): TransactionsState {
    // A search result replaces another search result, but neither a booked transaction nor one
    // that isn't of a booked kind, such as an upcoming one.
    const isNewer = ({ id, type }: TransactionEntity) => {
      const stored = state.entities[id];
      return type === booked || !stored || (isBookedKind(stored.type) && stored.type !== booked);
    };
    const incoming = transactions.filter(isNewer).map((each) => keepConfirmed(each, state.entities[each.id]));
    return this.write(incoming, state);
  }

  setAll(transactions: readonly TransactionEntity[], state: TransactionsState): TransactionsState {
    return this.collection.setAll(enrichCategories(transactions, state.categories.entities), state);
  }

  removeOne(id: string, state: TransactionsState): TransactionsState {
    return this.removeMany([id], state);
  }

  removeMany(ids: readonly string[], state: TransactionsState): TransactionsState {
    const removed = new Set(ids);
    const isLeft = (id: string) => !removed.has(id);
    return {
      ...this.collection.removeMany([...ids], state),
      transactionListIds: state.transactionListIds.filter(isLeft),
      search: { ...state.search, transactionIds: state.search.transactionIds.filter(isLeft) },
    };
  }

  removeAll(state: TransactionsState): TransactionsState {
    return {
      ...this.collection.removeAll(state),
      transactionListIds: [],
      search: { ...state.search, transactionIds: [] },
    };
  }

  /**
   * The upsert merges field by field, so a field that is absent from the new transaction keeps its
   * stored value.
   */
  private write(transactions: readonly TransactionEntity[], state: TransactionsState): TransactionsState {
    return this.collection.upsertMany(enrichCategories(transactions, state.categories.entities), state);
  }
}

export const transactionsAdapter = new TransactionsEntityAdapter();
