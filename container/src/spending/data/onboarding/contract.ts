import { createAction } from '@ngrx/store';

/** From the introduction by way of the consent and the accounts to the front page. */
export const SpendingOptInActions = {
  onClickContinue: createAction('[Micro/Spending/OptIn] On Click Continue'),
  showCategorizationOptInModal: createAction('[Micro/Spending/OptIn] Show Categorization Opt In Modal'),
  showSpendingAccountsModal: createAction('[Micro/Spending/OptIn] Show Spending Accounts Modal'),
} as const;
