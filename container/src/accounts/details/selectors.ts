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
/** The lists hold what the customer has changed since the details were read. */
export const getTransactionDetails = createSelector(
  getShownTransactionState,
  getStoredTransaction,
  (shown, stored): TransactionDetails | undefined => shown?.details && { ...shown.details, ...stored },
);
/** The header stands as soon as a list knows the transaction. */
export const getTransactionHeader = createSelector(
  getTransactionDetails,
  getStoredTransaction,
  (details, stored): (TransactionEntity & { stoppable?: boolean }) | undefined => details ?? stored,
);
export const getIsLoadingDetails = createSelector(getShownTransactionState, (state) => !!state?.isLoadingDetails);
export const getIsExternal = createSelector(getShownTransactionState, (state) => state?.isExternal);

/** The whole first, then its parts, and last the one that is being made. */
export const getShownSplits = createSelector(
  selectAllTransactions,
  getTransactionDetails,
  getTempSplitTransaction,
  getCategoryEntities,
  (transactions, shown, temporary, categories): readonly TransactionEntity[] => {
    if (!shown?.category) return [];
    const parts = transactions.filter((each) => isBookedKind(each.type) && each.postingId === shown.postingId);
    const sorted = parts.toSorted((one, other) => Number(isPart(one)) - Number(isPart(other)));
    // Details may come before the categories' names.
    return enrichCategories(temporary ? [...sorted, temporary] : sorted, categories);
  },
);
/** What is left of the whole. */
export const getMaxSplitValue = createSelector(getShownSplits, ([whole]) => whole?.amount.amount ?? 0);

export const isPart = ({ category }: TransactionEntity): boolean => !!category?.isSplitChild;

/** False for a row that stands for no transaction, such as the amount at disposal. */
export const isValidTransaction = ({ id }: TransactionEntity): boolean =>
  !id?.startsWith('disposable_amount_id') && id !== '-1';

/** Only the bank can tell whether it knows more of a payment that awaits its day. */
export function hasDetails(details: TransactionDetails & { hasDetails?: boolean }): boolean {
  if (details.type === TransactionKind.awaiting) return details.hasDetails ?? true;
  return !isBookedKind(details.type) || !!details.inSync;
}
