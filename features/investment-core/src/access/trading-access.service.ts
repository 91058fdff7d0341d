/*
 * Answers whether a customer may trade a security on a given account, and brings in the quiz when
 * the answer is no. A check loads the access data behind a loading overlay, then ends in a warning
 * with a call button, an immediate `true`, or the quiz offer. The quiz reports through callbacks,
 * which are turned into observables here so that callers handle one kind of result.
 */
import { inject, Injectable } from '@angular/core';
import { type Given, TimingLoadingOverlayService } from '@tx-q7700/corvelle-sdk';
import { AsyncSubject, defer, EMPTY, finalize, Observable, of, switchMap, take } from 'rxjs';
import type { TradingAccessService as TradingAccessServiceContract, TradingClass } from '../contract';
import { InvestmentModalsService } from '../shell';
import { InvestmentHotlineService } from './investment-hotline.service';
import { TradingAccessQuizService } from './trading-access-quiz.service';
import { type TradeAccessData, TradingAccessRepositoryService } from './trading-access-repository.service';

/** Checks whether the customer may buy a security. If not, it offers the quiz. */
@Injectable({ providedIn: 'root' })
export class TradingAccessService implements TradingAccessServiceContract {
  private readonly hotline = inject(InvestmentHotlineService);
  private readonly loadingOverlay = inject(TimingLoadingOverlayService);
  private readonly modals = inject(InvestmentModalsService);
  private readonly quiz = inject(TradingAccessQuizService);
  private readonly repository = inject(TradingAccessRepositoryService);

  /** Completes without a value if the customer declines the quiz, or if the bank answers with a message. */
  checkForTradingAccess(custodyAccountPublicId: Given, securityId: Given): Observable<boolean> {
    // `defer` ties the overlay and the request to the subscription, so merely calling the method
    // does nothing. `finalize` stands before `switchMap` so that the overlay is hidden when the
    // request ends, fails or is cancelled. Placed after it, the overlay would stay until the quiz
    // was over.
    return defer(() => {
      void this.loadingOverlay.showLoadingOverlay('cx3_trading-access', 100);
      return this.repository.getTradeAccessData({ id: `${custodyAccountPublicId}` }, { id: `${securityId}` });
    }).pipe(
      take(1),
      finalize(() => void this.loadingOverlay.hideLoadingOverlay()),
      switchMap(({ data, message }) => {
        // A message takes precedence over the data, even if the data would grant access.
        if (message) {
          this.hotline.showWarningAlertWithCallButton(message);
          return EMPTY;
        }
        return data.tradeAccess ? of(true) : this.offerQuiz(data);
      }),
    );
  }

  /**
   * Opens the quiz at once, without waiting for a subscriber. The `AsyncSubject` keeps the result,
   * so a caller that subscribes after the quiz has closed still gets it. Closing without a result
   * counts as `false`.
   */
  startQuizForClass(tradingClass: TradingClass, attemptsLeft?: number): Observable<boolean> {
    const result = new AsyncSubject<boolean>();
    this.quiz.openQuizModalForClass(
      tradingClass,
      (hasAccess = false) => {
        result.next(hasAccess);
        result.complete();
      },
      attemptsLeft,
    );
    return result.asObservable();
  }

  openInvestmentHotline(onClose?: () => void): void {
    this.modals.showModal('INVESTMENT_HOTLINE', { onCloseCallback: () => onClose?.() });
  }

  /**
   * Opens the quiz offer on subscription. The promise tells whether the customer wants the quiz:
   * if not, the stream completes without a value; if so, it stays open until `onQuizClosed`
   * delivers the result. A class code such as '12' is passed on as the number 12.
   */
  private offerQuiz({ tradingClassCode, tradingClassName, attemptsLeft }: TradeAccessData): Observable<boolean> {
    return new Observable((subscriber) => {
      const onQuizClosed = (hasAccess = false) => {
        subscriber.next(hasAccess);
        subscriber.complete();
      };
      this.quiz
        .openQuizModalWithAlert(Number.parseInt(tradingClassCode, 10), tradingClassName, attemptsLeft, onQuizClosed)
        .then(
          (isWanted) => isWanted || subscriber.complete(),
          (error: unknown) => subscriber.error(error),
        );
    });
  }
}
