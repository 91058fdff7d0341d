import { createAction, props } from '@ngrx/store';
import type { Given } from '@tx-q7700/corvelle-sdk';
import type { TradingCustodyAccount } from './trading';

/** A kind of securities that the customer may trade once he has shown that he knows it. */
export interface TradingClass {
  id: string;
  name: string;
}

export interface TradingAccessOverviewElement {
  tradeClassInfo: TradingClass;
  hasAccess: boolean;
  /** Does not cover all that the class holds; the quiz gives full access. */
  limitedAccess?: boolean;
  description?: string;
}

export interface TradingClassAnswerOption {
  id: Given;
  text: string;
  selected: boolean;
}

/** Goes back to the bank as it came, with what the customer has chosen. */
export interface TradingClassQuestion {
  id: Given;
  /** "TRADING_CLASS", "EDUCATION", or anything else for a general one. */
  questionType: string;
  /** "SINGLE_SELECT" or "MULTIPLE_SELECT". */
  answerType: string;
  text: string;
  numberOfCorrectAnswers: number;
  answerOptions: TradingClassAnswerOption[];
  isValid: boolean;
  isSubmitted: boolean;
  correctlyAnswered: boolean;
}

export interface TradingAccessHelp {
  /** `content` is markup. */
  helpItems: { headline: string; subheader: string; content: string }[];
  footer?: { headline: string; content: string };
}

export interface TradingClassQuestionnaire {
  questions: TradingClassQuestion[];
  totalNumberOfTradeClassQuestions: number;
  help?: TradingAccessHelp;
  tradingClass: TradingClass;
}

export interface TradingAccessSaveResult {
  /** The classes granted with this one. */
  tradingClasses?: TradingClass[];
  accessGranted: boolean;
  attemptsLeft?: number;
  totalNumberOfGeneralQuestions?: number;
  totalNumberOfTradeClassQuestions?: number;
  totalNumberOfCorrectAnswers?: number;
  totalNumberOfWrongAnswers?: number;
}

export interface TradingAccessEvaluation {
  /** Missing where the bank gives no verdict. */
  saveResult?: TradingAccessSaveResult;
  questionnaireWithResults?: TradingClassQuestionnaire;
}

export const TradingAccessActions = {
  switchCustodyAccountOrCheckTradingAccess: createAction(
    '[Investment/TradingAccess] Switch Custody Account Or Check Trading Access',
    props<{ custodyAccount: TradingCustodyAccount }>(),
  ),
  checkTradingAccessWithQuiz: createAction(
    '[Investment/TradingAccess] Check Trading Access With Quiz',
    props<{ custodyAccount: TradingCustodyAccount; securityId: Given }>(),
  ),
  switchCustodyAccountFailed: createAction(
    '[Investment/TradingAccess] Switch Custody Account Failed',
    ({ showErrorToast = false }: { showErrorToast?: boolean } = {}) => ({ showErrorToast }),
  ),
  openInvestmentHotline: createAction('[Investment/Trading-Access-Public] Open Investment Hotline'),
};
