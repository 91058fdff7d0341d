/** Keys by which the server names the icons of its buttons. */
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

/** "SUCCESS", "WARNING", "DANGER" and "MEDIUM"; any other is neutral. */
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

/** What the server offers to do with a profile; a newer one may offer more. */
type UserActionType =
  /** The first questions of a new profile. */
  | 'START_RISK_PROFILING'
  /** Goes on where the customer gave up. */
  | 'CONTINUE_RISK_PROFILING'
  /** Asks the same questions, with the answers of last time. */
  | 'EDIT_RISK_PROFILING'
  | 'CHANGE_ESG_PREFERENCES'
  | 'BIND_PRODUCTS'
  | 'ACTIVATE_PROFILE'
  | 'SHOW_ADVISOR_DETAILS'
  | (string & {});
