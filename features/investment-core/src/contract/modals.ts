/*
 * Gives each investment modal and drawer a key and describes what a screen needs to know to open
 * it. The keys, the settings type and the injection token fit together: whoever injects the token
 * looks up a key and gets the settings, including a loader for the component.
 */
import { InjectionToken, type Type } from '@angular/core';
import type { ModalConfig } from '@tx-q7700/kit';

/** The modals and drawers that any investment screen can open. */
export type InvestmentModalKey =
  | 'ABOUT_MODAL'
  | 'TRADING'
  | 'TRADING_TEST'
  | 'TRADING_ACCOUNT_PICKER'
  | 'TRADING_CUSTODY_ACCOUNT_PICKER'
  | 'TRADING_LIMIT_DATE_PICKER'
  | 'INVESTMENT_DICTIONARY'
  | 'INVESTMENT_HOTLINE'
  | 'AGREEMENT'
  | 'RETURN_CALCULATION_INFO'
  | 'FAVORITES_CREATE_LIST'
  | 'FAVORITES_EDITOR'
  | 'FAVORITES_ADD_TO_LIST'
  | 'OVERVIEW_SETTINGS'
  | 'OVERVIEW_SETTINGS_CUSTODY_ACCOUNTS_SHOW_AS_OWN'
  | 'OVERVIEW_SETTINGS_CUSTODY_ACCOUNTS_SORTING'
  | 'OVERVIEW_SETTINGS_SECURITIES_SORTING'
  | 'REAL_TIME_QUOTE'
  | 'ONGOING_TRADE_DETAILS'
  | 'SECURITY_DETAILS_INVESTOR_INFO'
  | 'DATE_PICKER'
  | 'TRADING_ACCESS_CLASS_PICKER'
  | 'TRADING_ACCESS_CLASS_DETAILS'
  | 'TRADING_ACCESS_QUIZ'
  | 'TRADING_ACCESS_QUIZ_HELP'
  | 'EDIT_TRADE'
  | 'SECURITY_CHART_FIND_FOR_COMPARISON'
  | 'SECURITY_CHART_BUY_SELL'
  | 'SECURITY_CHART_SETTINGS'
  | 'CUSTODY_ACCOUNT_HISTORY_EXPORT'
  | 'CUSTODY_ACCOUNT_COSTS_HISTORY'
  | 'CUSTODY_ACCOUNT_COSTS_DETAILS'
  | 'CUSTODY_ACCOUNT_COSTS_HISTORY_DETAILS'
  | 'CUSTODY_ACCOUNT_TRANSACTION_DETAILS'
  | 'CUSTODY_ACCOUNT_REPORT_PERIOD_SELECTOR'
  | 'POWERS_OF_ATTORNEY_SHOW_AS_OWN'
  | 'IN_APP_RATING'
  | 'IN_APP_RATING_THANK_YOU'
  | 'RETURN_ON_INVESTMENT_ONBOARDING'
  | 'TIME_WAITED_RETURN_ON_INVESTMENT'
  | 'INFO_TEXT';

/** How a modal opens. Its component is imported when it opens for the first time. */
export interface InvestmentModal extends Omit<ModalConfig, 'component'> {
  /**
   * `ModalConfig` has its own `component`, which is omitted above so that it can be redeclared as
   * a loader. The opener must await the promise before it has a class to create.
   */
  component: () => Promise<Type<unknown>>;
  flavor: 'modal' | 'drawer';
  size: 'small' | 'medium' | 'large' | 'full-height';
}

/**
 * The record type demands an entry for each key, so an object of this type stops compiling when a
 * key is added without its settings. The token has no default factory: injecting it without a
 * provider throws, unless the injection is optional.
 */
export const INVESTMENT_MODALS = new InjectionToken<Readonly<Record<InvestmentModalKey, InvestmentModal>>>(
  'Investment modals',
);
