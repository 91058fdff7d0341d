import { createAction, createFeatureSelector, createSelector, props } from '@ngrx/store';
import { type CategorizationConsentState, microKey } from '../../../accounts/contract';
import { createErrorAction, errorProps } from '../../../core/contract';
import type { SpendingAccount } from '../requests/contract';
import { getSpendingState } from '../store/contract';

export const SpendingAccountsActions = {
  loadSpendingAccountsRequest: createAction('[Micro/Spending/Accounts] Load Spending Accounts Request'),
  loadSpendingAccountsResponse: createAction(
    '[Micro/Spending/Accounts] Load Spending Accounts Response',
    props<{ accounts: readonly SpendingAccount[] }>(),
  ),
  loadSpendingAccountsFailed: createErrorAction(
    '[Micro/Spending/Accounts] Load Spending Accounts Failed',
    errorProps<{ error: unknown }>(),
    { showNotification: false }, // the picker says so
  ),
  accountPickerOpened: createAction('[Micro/Spending/Accounts] Account Picker Opened'),
  overviewAccountPickerOpened: createAction('[Micro/Spending/Accounts] Overview Account Picker Opened'),
  saveSelectedAccountsRequest: createAction(
    '[Micro/Spending/Accounts] Save Selected Accounts Request',
    props<{ selectedAccountIds: readonly string[] }>(),
  ),
  saveSelectedAccountsResponse: createAction(
    '[Micro/Spending/Accounts] Save Selected Accounts Response',
    props<{ numberOfSelectedAccounts: number; allAccountsSelected: boolean }>(),
  ),
  saveSelectedAccountsFailed: createErrorAction(
    '[Micro/Spending/Accounts] Save Selected Accounts Failed',
    errorProps<{ error: unknown }>(),
    { showNotification: false }, // the customer is told whether it was refused, or nobody knows
  ),
} as const;

const isChosen = ({ selected, shadowAccounts = [] }: SpendingAccount) =>
  selected || shadowAccounts.some((part) => part.selected);

const getSpendingAccountState = createSelector(getSpendingState, ({ accountState }) => accountState);
const getSpendingAccounts = createSelector(getSpendingAccountState, ({ accounts }) => accounts);
const getSelectedAccounts = createSelector(getSpendingAccounts, (accounts) => accounts.filter(isChosen));
const getNumberOfSelectedAccounts = createSelector(getSelectedAccounts, ({ length }) => length);
/** An account has all its parts, or it is left out in part. */
const getIsAllAccountsSelected = createSelector(getSpendingAccounts, (accounts) =>
  accounts.every(({ selected, shadowAccounts }) =>
    shadowAccounts?.length ? shadowAccounts.every((part) => part.selected) : selected,
  ),
);
const getSpendingAccountLoading = createSelector(
  getSpendingAccountState,
  ({ isAccountsLoading, isSavingAccountsLoading }) => isAccountsLoading || isSavingAccountsLoading,
);
const selectMicro = createFeatureSelector<{ categorizationConsent?: CategorizationConsentState } | undefined>(microKey);
const categorizationConsentState = createSelector(selectMicro, (micro) => micro?.categorizationConsent);

export const SpendingAccountsSelectors = {
  getSpendingState,
  getSpendingAccountState,
  getSpendingAccountLoading,
  getSpendingAccounts,
  /** For a picker, which takes no tick away: nothing until they are read, and saved. */
  getOfferedAccounts: createSelector(getSpendingAccountLoading, getSpendingAccounts, (isLoading, accounts) =>
    isLoading ? null : accounts,
  ),
  getSpendingAccountError: createSelector(getSpendingAccountState, ({ accountsError }) => accountsError),
  getHasSelectedAccount: createSelector(getNumberOfSelectedAccounts, (chosen) => chosen > 0),
  getSelectedAccounts,
  /** An account of which parts are chosen counts once. */
  getNumberOfSelectedAccounts,
  getAllAccountsSelected: createSelector(getSpendingAccountState, ({ allAccountsSelected }) => allAccountsSelected),
  categorizationConsentState,
  getCategorizationConsentError: createSelector(categorizationConsentState, (state) => state?.error),
  getIsAllAccountsSelected,
  /** Key of the text; its parameter is the number of chosen accounts. */
  getAccountButtonText: createSelector(
    getSpendingAccounts,
    getIsAllAccountsSelected,
    getNumberOfSelectedAccounts,
    ({ length }, isAll, chosen) => {
      if (!length) return 'micro.transactions.accounts-picker.title';
      if (isAll) return 'micro.transactions.spending.frontpage.header.button-all';
      return chosen === 1
        ? 'micro.transactions.spending.frontpage.header.button-single'
        : 'micro.transactions.spending.frontpage.header.button-multiple';
    },
  ),
} as const;
