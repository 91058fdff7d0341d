import { createAction } from '@ngrx/store';

/** The steps of the introduction: the consent, the accounts, and then the first page of spending. */
export const SpendingOptInActions = {
  onClickContinue: createAction('[Micro/Spending/OptIn] On Click Continue'),
  showCategorizationOptInModal: createAction('[Micro/Spending/OptIn] Show Categorization Opt In Modal'),
  showSpendingAccountsModal: createAction('[Micro/Spending/OptIn] Show Spending Accounts Modal'),
} as const;
