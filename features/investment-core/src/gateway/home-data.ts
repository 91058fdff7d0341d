import type { InjectionToken, Signal } from '@angular/core';
import type { RefreshEvent } from '@tx-q7700/kit';
import type { Observable, Subject } from 'rxjs';
import {
  HOME_SERVICE,
  type HomeService,
  type InvestmentClassification,
  type InvestmentPreferenceKey,
  type PreferenceItem,
  type PreferenceValue,
} from '../contract';
import type { ClassificationSummary, Inspiration, MarketInfo, Overview, OverviewV2 } from './model';

/** The data of the investment home and its tabs. The streams emit cached values at once. */
export interface InvestmentHomeService extends HomeService {
  readonly loadedOverview$: Observable<Overview | null>;
  readonly isLoadingOverview$: Observable<boolean>;
  readonly loadedOverviewV2$: Observable<OverviewV2 | null>;
  readonly isLoadingOverviewV2$: Observable<boolean>;
  /** Counts the loads. The chart is loaded again when it changes. */
  readonly overviewV2Loads: Signal<number>;
  readonly loadedMarket$: Observable<MarketInfo | null>;
  readonly isLoadingMarket$: Observable<boolean>;
  readonly loadedInspiration$: Observable<Inspiration | null>;
  readonly isLoadingInspiration$: Observable<boolean>;
  readonly loadedSummary$: Observable<ClassificationSummary | null>;
  /** The ids of the tabs that show old data because a reload failed. */
  readonly staleTabs: Signal<readonly string[]>;

  /** With `force`, the spinner is shown even if there is cached data. */
  fetchOverviewV2(refreshEvent?: RefreshEvent, force?: boolean): void;
  /** Without an id, loads the index that was selected last. */
  fetchMarketInfo(marketIndexId?: string, refreshEvent?: RefreshEvent): void;
  fetchInspiration(options?: { showSpinner?: boolean; event?: RefreshEvent }): void;
  /** Loads the data of the tab. */
  fetchData(tabId: string, refreshEvent?: RefreshEvent): void;
  /** Like `fetchData`, but at most once per second. */
  readonly fetchData$: Subject<{ id: string; refreshEvent?: RefreshEvent }>;

  setSelectedClassification(classification: InvestmentClassification): void;
  saveOverviewSetting(preference: PreferenceItem): void;
  saveOverviewV2Setting(key: InvestmentPreferenceKey, value: PreferenceValue): void;

  /** Events of the home page, numbered, for components that are embedded in its tabs. */
  readonly pullToRefresh$: Subject<number>;
  readonly pageEnter$: Subject<number>;
  readonly pageLeave$: Subject<number>;
}

/** `HOME_SERVICE`, with the full type that the tabs need. */
export const INVESTMENT_HOME_SERVICE = HOME_SERVICE as InjectionToken<InvestmentHomeService>;
