import { InjectionToken } from '@angular/core';
import type { Given } from '@tx-q7700/corvelle-sdk';
import type { InvestmentClassification, InvestmentInsight, InvestmentSummary } from '@tx-q7700/corvelle-sdk/host-apis';
import type { RefreshEvent } from '@tx-q7700/kit';
import type { Observable } from 'rxjs';
import type { InvestmentPreferenceKey, InvestmentPreferences, PreferenceValue } from './preferences';

// Services of the pages that other folders need, too. The folder of each page provides its service in its `feature.ts`.

/** The data of the investment home. The streams emit cached values at once. */
export interface HomeService {
  fetchSummary(): void;
  readonly loadedSummary$: Observable<InvestmentSummary | null>;
  readonly isLoadingSummary$: Observable<boolean>;
  fetchTmqInsightCardContent(): void;
  readonly loadedTmqInsightCardContent$: Observable<InvestmentInsight | null>;
  readonly isLoadingTmqInsightCardContent$: Observable<boolean>;
  readonly selectedClassification$: Observable<InvestmentClassification | null>;
  fetchOverview(refreshEvent?: RefreshEvent, force?: boolean): void;
  saveOverviewSettings(preferences: InvestmentPreferences): void;
  saveOverviewV2Setting(key: InvestmentPreferenceKey, value: PreferenceValue): void;
  readonly overviewVisits$: Observable<number>;
}

/** The filters of the trade overview. With `reload` false, the data is loaded when the page opens. */
export interface TradeOverviewService {
  setSelectedSegmentId(segment: TradeOverviewSegment, reload: boolean): void;
  setSelectedCustodyAccount(publicId: string | null, reload: boolean): void;
  setSelectedSecurity(securityId: string | null, reload: boolean): void;
}

export type TradeOverviewSegment = 'ongoing' | 'history';

export interface SecurityDetailsService {
  /** The public id of the custody account chosen on the security page. */
  readonly selectedCustodyAccount$: Observable<string | undefined>;
  setSelectedCustodyAccount(publicId: string): void;
}

export interface InfoService {
  /** The indices that a chart can be compared with. */
  getMarketIndices(): Observable<readonly MarketIndex[]>;
}

export interface MarketIndex {
  id: string;
  name: string;
}

/** Checks whether the customer may trade a security. */
export interface TradingAccessService {
  checkForTradingAccess(custodyAccountPublicId: Given, securityId: Given): Observable<boolean>;
  startQuizForClass(tradingClass: { id: string; name: string }, attemptsLeft?: number): Observable<boolean>;
  openInvestmentHotline(onClose?: () => void): void;
}

export const HOME_SERVICE = new InjectionToken<HomeService>('HomeService');
export const TRADE_OVERVIEW_SERVICE = new InjectionToken<TradeOverviewService>('TradeOverviewService');
export const SECURITY_DETAILS_SERVICE = new InjectionToken<SecurityDetailsService>('SecurityDetailsService');
export const INFO_SERVICE = new InjectionToken<InfoService>('InfoService');
export const TRADING_ACCESS_SERVICE = new InjectionToken<TradingAccessService>('TradingAccessService');
