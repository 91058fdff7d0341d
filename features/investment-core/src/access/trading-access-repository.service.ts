import { inject, Injectable } from '@angular/core';
import { withRequestId } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import {
  InvestmentRestUrls,
  type TradingAccessEvaluation,
  type TradingAccessOverviewElement,
  type TradingClass,
  type TradingClassQuestionnaire,
} from '../contract';
import { InvestmentGateway } from '../gateway/data/investment-gateway';

/** With a message for the customer there is nothing in `data` to go on with. */
export interface MessageEnvelope<T> {
  data: T;
  message?: string | null;
}

export interface TradeAccessData {
  /** The customer may trade the security from that custody account. */
  tradeAccess: boolean;
  /** A whole number as text. */
  tradingClassCode: string;
  tradingClassName: string;
  attemptsLeft: number;
}

export interface InvestmentHotlineContact {
  name: string;
  openingHours: string;
  phoneNumber: string;
  countryCode?: string;
}

export interface AdvisorQuestionnaireSetup {
  tradingClass: TradingClass & { hasAccess: boolean };
  customerPhysicalMedia: boolean;
}

const urls = InvestmentRestUrls.tradingAccess;

/** Which classes of securities the customer may trade, and the quiz that he gets to more of them by. */
@Injectable({ providedIn: 'root' })
export class TradingAccessRepositoryService {
  private readonly gateway = inject(InvestmentGateway);

  getTradeAccessData(
    custodyAccount: { id: string },
    security: { id: string },
  ): Observable<MessageEnvelope<TradeAccessData>> {
    return this.gateway.get(urls.access, { queryParams: { publicId: custodyAccount.id, securityId: security.id } });
  }

  getOverview(): Observable<MessageEnvelope<TradingAccessOverviewElement[]>> {
    return this.gateway.get(urls.overview);
  }

  hasAttemptsLeft(tradingClassId: string): Observable<MessageEnvelope<{ attemptsLeft: number }>> {
    return this.gateway.get(urls.attempts, { pathParams: { tradingClassId } });
  }

  getQuestionnaire(tradingClassId: string): Observable<MessageEnvelope<TradingClassQuestionnaire>> {
    return this.gateway.get(urls.questionnaire, { pathParams: { tradingClassId } });
  }

  /** Counts as an attempt. */
  evaluateQuestionnaire(
    answers: TradingClassQuestionnaire,
    tradingClassId: string,
  ): Observable<MessageEnvelope<TradingAccessEvaluation>> {
    return this.gateway.post(urls.questionnaire, withRequestId(answers), { pathParams: { tradingClassId } });
  }

  getHotlineData(): Observable<MessageEnvelope<InvestmentHotlineContact>> {
    return this.gateway.get(urls.hotline);
  }

  getAdvisorQuestionnaireSetup(id: string): Observable<AdvisorQuestionnaireSetup> {
    return this.gateway.get(urls.advisorSetup, { pathParams: { id } });
  }

  putComment(body: { comment: string }, tradingClassId: string): Observable<unknown> {
    return this.gateway.put(urls.comment, body, { pathParams: { tradingClassId } });
  }
}
