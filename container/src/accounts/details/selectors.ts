import { createSelector } from '@ngrx/store';
import {
  getCategoryEntities,
  getTransactionsState,
  isBookedKind,
  type TransactionEntity,
  TransactionKind,
} from '../contract';
import type { TransactionDetails } from '../requests/transaction-details.service';
import { enrichCategories } from '../store/transactions-entity-adapter';
import { getTempSplitTransaction, selectAllTransactions } from '../store/selectors';
import { getShownTransactionState } from './contract';

const getStoredTransaction = createSelector(getTransactionsState, getShownTransactionState, (state, shown) =>
  shown?.transactionId ? state?.entities[shown.transactionId] : undefined,
);
/** The transaction in the store overrides the details, because it has the customer's latest changes. */
export const getTransactionDetails = createSelector(
  getShownTransactionState,
  getStoredTransaction,
  (shown, stored): TransactionDetails | undefined => shown?.details && { ...shown.details, ...stored },
);
/** Uses the transaction of a list until the details are loaded. */
export const getTransactionHeader = createSelector(
  getTransactionDetails,
  getStoredTransaction,
  (details, stored): (TransactionEntity & { stoppable?: boolean }) | undefined => details ?? stored,
);
export const getIsLoadingDetails = createSelector(getShownTransactionState, (state) => !!state?.isLoadingDetails);
export const getIsExternal = createSelector(getShownTransactionState, (state) => state?.isExternal);

/**
 * All parts of a split posting: first the rest that isn't split off, then the other parts, and last the part that the
 * customer is creating.
 */
export const getShownSplits = createSelector(
  selectAllTransactions,
  getTransactionDetails,
  getTempSplitTransaction,
  getCategoryEntities,
  (transactions, shown, temporary, categories): readonly TransactionEntity[] => {
    if (!shown?.category) return [];
    const parts = transactions.filter((each) => isBookedKind(each.type) && each.postingId === shown.postingId);
    const sorted = parts.toSorted((one, other) => Number(isPart(one)) - Number(isPart(other)));
    // The names of the categories may be loaded after the details.
    return enrichCategories(temporary ? [...sorted, temporary] : sorted, categories);
  },
);
/** The amount of the posting that isn't split off yet. */
export const getMaxSplitValue = createSelector(getShownSplits, ([whole]) => whole?.amount.amount ?? 0);

export const isPart = ({ category }: TransactionEntity): boolean => !!category?.isSplitChild;

/** False for a row that is no transaction, such as the available amount. */
export const isValidTransaction = ({ id }: TransactionEntity): boolean =>
  !id?.startsWith('disposable_amount_id') && id !== '-1';

/**
 * Whether the bank has more details of this transaction. For an awaiting payment, the answer contains a field for that.
 */
export function hasDetails(details: TransactionDetails & { hasDetails?: boolean }): boolean {
  if (details.type === TransactionKind.awaiting) return details.hasDetails ?? true;
  return !isBookedKind(details.type) || !!details.inSync;
}
