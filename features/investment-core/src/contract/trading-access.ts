import { createAction, props } from '@ngrx/store';
import type { Given } from '@tx-q7700/corvelle-sdk';
import type { TradingCustodyAccount } from './trading';

/** A group of similar securities. To trade them, the customer must pass a quiz about them. */
export interface TradingClass {
  id: string;
  name: string;
}

export interface TradingAccessOverviewElement {
  tradeClassInfo: TradingClass;
  hasAccess: boolean;
  /** The customer may trade only some securities of this class. The quiz gives full access. */
  limitedAccess?: boolean;
  description?: string;
}

export interface TradingClassAnswerOption {
  id: Given;
  text: string;
  selected: boolean;
}

/** A question of the quiz. It is sent back to the bank with all its fields and the customer's choice. */
export interface TradingClassQuestion {
  id: Given;
  /** "TRADING_CLASS", "EDUCATION", or another text for a general question. */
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
  /** `content` is HTML. */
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
  /** Other classes that the customer has got access to by the same quiz. */
  tradingClasses?: TradingClass[];
  accessGranted: boolean;
  attemptsLeft?: number;
  totalNumberOfGeneralQuestions?: number;
  totalNumberOfTradeClassQuestions?: number;
  totalNumberOfCorrectAnswers?: number;
  totalNumberOfWrongAnswers?: number;
}

export interface TradingAccessEvaluation {
  /** Missing if the bank doesn't say whether the customer has passed. */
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
