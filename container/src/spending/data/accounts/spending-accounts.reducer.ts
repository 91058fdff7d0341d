/*
 * Keeps the accounts, their loading and saving flags and the last load error. A save is held in
 * two steps: the request stores the ids, and the response applies them to the list. Until then the
 * list shows the old selection, so a failed save has nothing to undo.
 */
import { createReducer, on } from '@ngrx/store';
import { initialSpendingState, type SpendingAccountState } from '../store/contract';
import { SpendingAccountsActions as Accounts } from './contract';

/** Marks the saved accounts as selected, because the bank's answer doesn't repeat them. */
function markSaved(state: SpendingAccountState): SpendingAccountState['accounts'] {
  // Reads the ids before the response handler empties them; that handler passes in the state from
  // before its own changes. Accounts and shadow accounts whose id is missing are deselected.
  const saved = new Set(state.accountIdsBeingSaved);
  return state.accounts.map((account) => ({
    ...account,
    selected: saved.has(account.accountId.publicId),
    shadowAccounts: account.shadowAccounts?.map((part) => ({ ...part, selected: saved.has(part.publicId) })),
  }));
}

/**
 * A save request during a running save returns the state untouched, otherwise the response of the
 * first would mark the ids of the second. A failed load keeps the accounts already there, next to
 * the error.
 */
export const spendingAccountsReducer = createReducer(
  initialSpendingState.accountState,
  on(Accounts.loadSpendingAccountsRequest, (state): SpendingAccountState => ({
    ...state,
    isAccountsLoading: true,
    accountsError: null,
  })),
  on(Accounts.loadSpendingAccountsResponse, (state, { accounts }): SpendingAccountState => ({
    ...state,
    accounts,
    isAccountsLoading: false,
    accountsError: null,
  })),
  on(Accounts.loadSpendingAccountsFailed, (state, { error }): SpendingAccountState => ({
    ...state,
    isAccountsLoading: false,
    accountsError: error,
  })),
  on(Accounts.saveSelectedAccountsRequest, (state, { selectedAccountIds }): SpendingAccountState =>
    state.isSavingAccountsLoading
      ? state
      : { ...state, isSavingAccountsLoading: true, accountIdsBeingSaved: selectedAccountIds },
  ),
  on(Accounts.saveSelectedAccountsResponse, (state, { allAccountsSelected }): SpendingAccountState => ({
    ...state,
    accounts: markSaved(state),
    allAccountsSelected,
    isSavingAccountsLoading: false,
    accountIdsBeingSaved: [],
  })),
  on(Accounts.saveSelectedAccountsFailed, (state): SpendingAccountState => ({
    ...state,
    isSavingAccountsLoading: false,
    accountIdsBeingSaved: [],
  })),
);
