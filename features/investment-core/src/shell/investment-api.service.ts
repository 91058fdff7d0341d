/*
 * Passes calls from the rest of the app on to the home service and the trading access service, and
 * keeps no state of its own. For the summary and the insight card, a fetch method returns nothing;
 * the data and the loading state come through the streams of the matching getters. Both services
 * are injected by token, so this class depends only on their contracts.
 */
import { inject, Injectable } from '@angular/core';
import type { InvestmentApi } from '@tx-q7700/corvelle-sdk/host-apis';
import { HOME_SERVICE, TRADING_ACCESS_SERVICE } from '../contract';

/** The API of this application for the rest of the app. */
@Injectable({ providedIn: 'root' })
export class InvestmentApiService implements InvestmentApi {
  private readonly home = inject(HOME_SERVICE);
  private readonly tradingAccess = inject(TRADING_ACCESS_SERVICE);

  fetchSummary(): void {
    this.home.fetchSummary();
  }

  getSummary(): ReturnType<InvestmentApi['getSummary']> {
    return this.home.loadedSummary$;
  }

  isLoadingSummary(): ReturnType<InvestmentApi['isLoadingSummary']> {
    return this.home.isLoadingSummary$;
  }

  fetchTmqInsightCardContent(): void {
    this.home.fetchTmqInsightCardContent();
  }

  getTmqInsightCardContent(): ReturnType<InvestmentApi['getTmqInsightCardContent']> {
    return this.home.loadedTmqInsightCardContent$;
  }

  isLoadingTmqInsightCardContent(): ReturnType<InvestmentApi['isLoadingTmqInsightCardContent']> {
    return this.home.isLoadingTmqInsightCardContent$;
  }

  getSelectedClassification(): ReturnType<InvestmentApi['getSelectedClassification']> {
    return this.home.selectedClassification$;
  }

  /**
   * The types are derived from `InvestmentApi`, so a signature that no longer fits the trading
   * access service becomes a compile error here.
   */
  checkForTradingAccess(
    ...account: Parameters<InvestmentApi['checkForTradingAccess']>
  ): ReturnType<InvestmentApi['checkForTradingAccess']> {
    return this.tradingAccess.checkForTradingAccess(...account);
  }

  openInvestmentHotline(onClose?: () => void): void {
    this.tradingAccess.openInvestmentHotline(onClose);
  }

  startQuizForClass(
    ...quiz: Parameters<InvestmentApi['startQuizForClass']>
  ): ReturnType<InvestmentApi['startQuizForClass']> {
    return this.tradingAccess.startQuizForClass(...quiz);
  }
}
