import { createAction } from '@ngrx/store';

/** The customer's way from the introduction by the consent and the accounts to the front page. */
export const SpendingOptInActions = {
  onClickContinue: createAction('[Micro/Spending/OptIn] On Click Continue'),
  showCategorizationOptInModal: createAction('[Micro/Spending/OptIn] Show Categorization Opt In Modal'),
  showSpendingAccountsModal: createAction('[Micro/Spending/OptIn] Show Spending Accounts Modal'),
} as const;
