import { ApiIdentifier } from './api-identifier';

/** Cards of the start page. */
export type DashboardCardKind =
  | 'ACCOUNT'
  | 'CUSTOMER_COMMUNICATION'
  | 'PURPOSE_AND_EXTENT'
  | 'HOTLINE'
  | 'INVESTMENT'
  | 'SHORTCUTS'
  | 'SHORTCUT_CARD_LIST'
  | 'SHORTCUT_FEEDBACK'
  | 'SHORTCUT_RECURRING_PAYMENT'
  | 'SHORTCUT_TRANSFER'
  | 'START_PAGE'
  | 'WELCOME'
  | 'GETSTARTED'
  | 'LIVING'
  | 'APPLEPAY'
  | 'OPS_TOGGLE'
  | 'QZ_ACTION_REQUIRED_MESSAGE';

export interface DashboardApi {
  /** Says whether the start page may show this card to the customer. */
  updateCardAvailability(cardType: DashboardCardKind, available: boolean): void;
}

export const DASHBOARD_API = new ApiIdentifier<DashboardApi>('dashboardApi');
