import type { ThemeColor } from '@tx-q7700/kit';
import type { Observable } from 'rxjs';
import type { Amount } from '../formats';
import { ApiIdentifier } from './api-identifier';

/** The groups into which a customer's investments are divided. */
export type InvestmentClassification = 'total' | 'pension' | 'powerOfAttorney' | 'misc';

export interface InvestmentSummary {
  /** The kinds of investments that the customer has. Empty if he has none. */
  classifications: readonly InvestmentClassification[];
  totals: Partial<Record<InvestmentClassification, { marketValue: Amount }>>;
}

/** The texts of the card on the start page. All amounts are formatted. */
export interface InvestmentInsight {
  title: string;
  marketValue: string;
  cash: { title: string; amount: string } | null;
  returnSinceLastLogin: { title: string; amount: string; percentage: string; flagColor: ThemeColor } | null;
}

/** Every stream emits its current value at once. */
export interface InvestmentApi {
  /** Loads the summary of the selected classification. */
  fetchSummary(): void;
  getSummary(): Observable<InvestmentSummary | null>;
  isLoadingSummary(): Observable<boolean>;
  /** Loads the content of the start page's card. */
  fetchTmqInsightCardContent(): void;
  /** Null if the customer has no investments. */
  getTmqInsightCardContent(): Observable<InvestmentInsight | null>;
  isLoadingTmqInsightCardContent(): Observable<boolean>;
  getSelectedClassification(): Observable<InvestmentClassification | null>;
  /**
   * Emits whether the customer may trade the security in that custody account. If he has no access yet, he is offered
   * the quiz for it. Completes without a value if he declines, or is asked to call instead.
   */
  checkForTradingAccess(custodyAccountPublicId: string, securityId: string): Observable<boolean>;
  openInvestmentHotline(onClose?: () => void): void;
  /** Emits whether the customer has passed the quiz. */
  startQuizForClass(tradingClass: { id: string; name: string }, attemptsLeft?: number): Observable<boolean>;
}

export const INVESTMENT_API = new ApiIdentifier<InvestmentApi>('cx3-investment-api');
