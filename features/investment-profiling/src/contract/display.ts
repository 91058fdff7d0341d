/** The server's keys for icons. */
export enum ProfilingIcon {
  Add = 'ADD',
  Delete = 'DELETE',
  Money = 'MONEY',
  Pension = 'PENSION',
  Savings = 'SAVINGS',
  Business = 'BUSINESS',
  Sustainability = 'SUSTAINABILITY',
  Investment = 'INVESTMENT',
  ChevronLeft = 'CHEVRON_LEFT',
  ChevronRight = 'CHEVRON_RIGHT',
  CheckmarkSelected = 'CHECKMARK_SELECTED',
  Company = 'COMPANY',
  CoinStack = 'COIN_STACK',
  Edit = 'EDIT',
  Feedback = 'FEEDBACK',
  EsgNegativeChart = 'ESG_NEGATIVE_CHART',
  EsgPositiveChart = 'ESG_POSITIVE_CHART',
  Salary = 'SALARY',
  Update = 'UPDATE',
  LessBad = 'LESS_BAD',
  MoreGood = 'MORE_GOOD',
}

/** Any other value is shown in a neutral colour. */
export type FlagTheme = 'SUCCESS' | 'WARNING' | 'DANGER' | 'MEDIUM' | (string & {});

export interface ProfileFlag {
  text: string;
  theme: FlagTheme;
}

export interface DetailText {
  title: string;
  subTitle?: string | null;
}

export interface DetailItem {
  label: DetailText;
  value: DetailText;
}

/** "LEVEL1" to "LEVEL4". */
export type ServerAttentionLevel = string;

export interface UserActionButton {
  action: UserActionType;
  btnText: string;
  attentionLevel?: ServerAttentionLevel | null;
  disabled?: boolean | null;
  icon?: ProfilingIcon | null;
  investmentProfileId?: string | null;
}

/** The actions that the server offers for a profile. A newer server may send others. */
type UserActionType =
  /** Opens the first questions of a new profile. */
  | 'START_RISK_PROFILING'
  /** Continues where the customer stopped. */
  | 'CONTINUE_RISK_PROFILING'
  /** Opens the questions again, with the earlier answers. */
  | 'EDIT_RISK_PROFILING'
  | 'CHANGE_ESG_PREFERENCES'
  | 'BIND_PRODUCTS'
  | 'ACTIVATE_PROFILE'
  | 'SHOW_ADVISOR_DETAILS'
  | (string & {});
