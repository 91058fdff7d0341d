/*
 * Sends the requests about trading access through `InvestmentGateway` and reads the answers with
 * `record` descriptions before callers get them. Where `dataOrMessage` is used, a caller gets a
 * `DataAnswer` and has to look at `message` before it relies on `data`. For a quiz,
 * `getQuestionnaire` delivers the questions and `evaluateQuestionnaire` sends them back with the
 * answers. Nothing is kept between calls here.
 */
import { inject, Injectable } from '@angular/core';
import {
  given,
  id,
  list,
  maybe,
  number,
  OPTIONAL_ANSWER_MS,
  type Read,
  record,
  text,
  understand,
  whole,
  yesOrNo,
} from '@tx-q7700/corvelle-sdk';
import { map, type Observable, timeout } from 'rxjs';
import {
  InvestmentRestUrls,
  type TradingAccessEvaluation,
  type TradingAccessOverviewElement,
  type TradingAccessSaveResult,
  type TradingClass,
  type TradingClassAnswerOption,
  type TradingClassQuestion,
  type TradingClassQuestionnaire,
} from '../contract';
import { dataOrMessage, required, textIfAny } from '../gateway/data/answers';
import { InvestmentGateway } from '../gateway/data/investment-gateway';
import { BLOCKING_REQUEST_MS } from '../gateway/data/request-options';
import type { DataAnswer } from '../gateway/model';

export interface TradeAccessData {
  /** True if the customer may trade this security from this custody account. */
  tradeAccess: boolean;
  /** An integer as a text. */
  tradingClassCode: string;
  tradingClassName: string;
  attemptsLeft?: number;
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

/**
 * Shared by the overview, the evaluation and the advisor setup, so a change here affects how all
 * three are read.
 */
const tradingClass = record<TradingClass>({ id, name: textIfAny });
/** `whole`: without one of the questions the customer would fail and lose an attempt. */
const questionnaire = record<TradingClassQuestionnaire>({
  questions: whole(
    record<TradingClassQuestion>({
      id: given,
      text,
      answerOptions: whole(record<TradingClassAnswerOption>({ id: given, text })),
    }),
  ),
});
/**
 * Both parts may be missing, and the quiz modal relies on telling this apart: without `saveResult`
 * it doesn't take the order as done, and without `questionnaireWithResults` a retry starts the
 * whole quiz again.
 */
const evaluation = record<TradingAccessEvaluation>({
  saveResult: maybe(
    record<TradingAccessSaveResult>({ accessGranted: yesOrNo, tradingClasses: maybe(list(tradingClass)) }),
  ),
  questionnaireWithResults: maybe(questionnaire),
});

const urls = InvestmentRestUrls.tradingAccess;

/** Requests about the classes of securities that the customer may trade, and about their quizzes. */
@Injectable({ providedIn: 'root' })
export class TradingAccessRepositoryService {
  private readonly gateway = inject(InvestmentGateway);

  getTradeAccessData(
    custodyAccount: { id: string },
    security: { id: string },
  ): Observable<DataAnswer<TradeAccessData>> {
    // If no answer comes within `BLOCKING_REQUEST_MS`, `timeout` ends the request with an error.
    // Callers therefore need to handle an error as well as a `message`.
    return this.gateway
      .get(urls.access, { queryParams: { publicId: custodyAccount.id, securityId: security.id } })
      .pipe(timeout(BLOCKING_REQUEST_MS), understand(dataOrMessage(record<TradeAccessData>({ tradeAccess: yesOrNo }))));
  }

  /**
   * The quiz modal also calls this to find out whether an order has gone through, so it has to ask
   * anew each time; a kept answer would show the state before the quiz.
   */
  getOverview(): Observable<DataAnswer<TradingAccessOverviewElement[]>> {
    return this.gateway
      .get(urls.overview)
      .pipe(
        understand(
          dataOrMessage(
            required(list(record<TradingAccessOverviewElement>({ tradeClassInfo: tradingClass, hasAccess: yesOrNo }))),
          ),
        ),
      );
  }

  /**
   * `attemptsLeft` may be missing, which is not the same as 0: the view for a failed quiz shows no
   * number if it is undefined, but says that none are left if it is 0.
   */
  hasAttemptsLeft(tradingClassId: string): Observable<DataAnswer<{ attemptsLeft?: number }>> {
    return this.gateway
      .get(urls.attempts, { pathParams: { tradingClassId } })
      .pipe(understand(dataOrMessage(record<{ attemptsLeft?: number }>({ attemptsLeft: maybe(number) }))));
  }

  getQuestionnaire(tradingClassId: string): Observable<DataAnswer<TradingClassQuestionnaire>> {
    return this.gateway
      .get(urls.questionnaire, { pathParams: { tradingClassId } })
      .pipe(understand(dataOrMessage(questionnaire)));
  }

  /** Uses one of the customer's attempts. */
  evaluateQuestionnaire(
    answers: TradingClassQuestionnaire,
    tradingClassId: string,
  ): Observable<DataAnswer<TradingAccessEvaluation>> {
    // The spread stands last, so a `data` in the answer replaces the one set before it. `{
    // saveResult }` becomes `{ data: { saveResult }, saveResult }`, while `{ data: { saveResult }
    // }` keeps its form. A `message` beside the data stays at the top level, where `dataOrMessage`
    // can find it.
    return this.gateway.post<unknown>(urls.questionnaire, answers, { pathParams: { tradingClassId } }).pipe(
      // The result comes either in `data` or directly.
      map((answer) => ({ data: answer, ...(answer as object) })),
      understand(dataOrMessage(evaluation)),
    );
  }

  /**
   * Ends with an error if no answer comes within `OPTIONAL_ANSWER_MS`, so a caller should be able
   * to go on without the contact.
   */
  getHotlineData(): Observable<DataAnswer<InvestmentHotlineContact>> {
    return this.gateway
      .get(urls.hotline)
      .pipe(
        timeout(OPTIONAL_ANSWER_MS),
        understand(dataOrMessage(record<InvestmentHotlineContact>({ phoneNumber: id }))),
      );
  }

  /**
   * Returns the plain record and not a `DataAnswer`, so there is no `message` for the caller to
   * check.
   */
  getAdvisorQuestionnaireSetup(id: string): Observable<AdvisorQuestionnaireSetup> {
    // The cast is needed because the shared `tradingClass` description has no `hasAccess` in its
    // type. It changes the type only, not how the answer is read.
    return this.gateway.get(urls.advisorSetup, { pathParams: { id } }).pipe(
      understand(
        record<AdvisorQuestionnaireSetup>({
          tradingClass: tradingClass as Read<AdvisorQuestionnaireSetup['tradingClass']>,
        }),
      ),
    );
  }

  /**
   * The answer is passed on unread as `unknown`, so callers should use no more of it than success
   * or error.
   */
  putComment(body: { comment: string }, tradingClassId: string): Observable<unknown> {
    return this.gateway.put(urls.comment, body, { pathParams: { tradingClassId } });
  }
}
