/*
 * Defines the actions and selectors for choosing which accounts count as spending. Loading and
 * saving each have a request, a response and a failure, and the picker has two opening actions.
 * The selectors read the account part of the spending state and derive from the list what is
 * chosen, how many accounts that makes and which text the button shows. The consent to
 * categorization is read from another feature of the store, so that a consumer such as the guard
 * can get both from here.
 */
import { createAction, createFeatureSelector, createSelector, props } from '@ngrx/store';
import { type CategorizationConsentState, microKey } from '../../../accounts/contract';
import { createErrorAction, errorProps } from '../../../core/contract';
import type { SpendingAccount } from '../requests/contract';
import { getSpendingState } from '../store/contract';

/**
 * `saveSelectedAccountsRequest` carries the complete new selection, not a difference: an account
 * whose id is missing from it becomes deselected. Its response brings just a count and a flag, so
 * the ids must be remembered in the state until then.
 */
export const SpendingAccountsActions = {
  loadSpendingAccountsRequest: createAction('[Micro/Spending/Accounts] Load Spending Accounts Request'),
  loadSpendingAccountsResponse: createAction(
    '[Micro/Spending/Accounts] Load Spending Accounts Response',
    props<{ accounts: readonly SpendingAccount[] }>(),
  ),
  loadSpendingAccountsFailed: createErrorAction(
    '[Micro/Spending/Accounts] Load Spending Accounts Failed',
    errorProps<{ error: unknown }>(),
    { showNotification: false }, // the picker itself shows the error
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
    { showNotification: false }, // `ChangesService` already tells the customer that saving has failed
  ),
} as const;

/**
 * True if the account itself or at least one of its shadow accounts is selected. With shadow
 * accounts selected as [true, false] the account is chosen, yet `getIsAllAccountsSelected` is
 * false for the same list.
 */
const isChosen = ({ selected, shadowAccounts = [] }: SpendingAccount) =>
  selected || shadowAccounts.some((part) => part.selected);

const getSpendingAccountState = createSelector(getSpendingState, ({ accountState }) => accountState);
const getSpendingAccounts = createSelector(getSpendingAccountState, ({ accounts }) => accounts);
const getSelectedAccounts = createSelector(getSpendingAccounts, (accounts) => accounts.filter(isChosen));
const getNumberOfSelectedAccounts = createSelector(getSelectedAccounts, ({ length }) => length);
/** If an account has shadow accounts, all of them must be selected. */
const getIsAllAccountsSelected = createSelector(getSpendingAccounts, (accounts) =>
  accounts.every(({ selected, shadowAccounts }) =>
    shadowAccounts?.length ? shadowAccounts.every((part) => part.selected) : selected,
  ),
);
/**
 * Covers loading as well as saving. `getOfferedAccounts` depends on it, so the picker gets no list
 * while either is running.
 */
const getSpendingAccountLoading = createSelector(
  getSpendingAccountState,
  ({ isAccountsLoading, isSavingAccountsLoading }) => isAccountsLoading || isSavingAccountsLoading,
);
/**
 * The feature state may not be registered yet, hence the `undefined` in its type and the `?.` in
 * the next selector.
 */
const selectMicro = createFeatureSelector<{ categorizationConsent?: CategorizationConsentState } | undefined>(microKey);
const categorizationConsentState = createSelector(selectMicro, (micro) => micro?.categorizationConsent);

/**
 * `getAllAccountsSelected` and `getIsAllAccountsSelected` differ in their source: the first reads
 * the flag kept in the state, which a confirmed save sets, and the second is computed from the
 * accounts in the list.
 */
export const SpendingAccountsSelectors = {
  getSpendingState,
  getSpendingAccountState,
  getSpendingAccountLoading,
  getSpendingAccounts,
  /**
   * For the picker, which never clears a checkbox by itself. So it gets null until the accounts are loaded and saved.
   */
  getOfferedAccounts: createSelector(getSpendingAccountLoading, getSpendingAccounts, (isLoading, accounts) =>
    isLoading ? null : accounts,
  ),
  getSpendingAccountError: createSelector(getSpendingAccountState, ({ accountsError }) => accountsError),
  getHasSelectedAccount: createSelector(getNumberOfSelectedAccounts, (chosen) => chosen > 0),
  getSelectedAccounts,
  /** An account counts once, even if only some of its shadow accounts are selected. */
  getNumberOfSelectedAccounts,
  getAllAccountsSelected: createSelector(getSpendingAccountState, ({ allAccountsSelected }) => allAccountsSelected),
  categorizationConsentState,
  getCategorizationConsentError: createSelector(categorizationConsentState, (state) => state?.error),
  getIsAllAccountsSelected,
  /** The key of the button's text. The text's parameter is the number of selected accounts. */
  getAccountButtonText: createSelector(
    getSpendingAccounts,
    getIsAllAccountsSelected,
    getNumberOfSelectedAccounts,
    ({ length }, isAll, chosen) => {
      // Has to come first: `every` is true for an empty list, so without this check the button
      // would claim that all accounts are selected before there are any.
      if (!length) return 'micro.transactions.accounts-picker.title';
      // Goes before the count, so a customer with a single account that is selected reads the text
      // for all accounts.
      if (isAll) return 'micro.transactions.spending.frontpage.header.button-all';
      // Of three accounts, one chosen gives the single text and two give the multiple one. Zero
      // chosen also ends up at the multiple text, with 0 as its parameter.
      return chosen === 1
        ? 'micro.transactions.spending.frontpage.header.button-single'
        : 'micro.transactions.spending.frontpage.header.button-multiple';
    },
  ),
} as const;
