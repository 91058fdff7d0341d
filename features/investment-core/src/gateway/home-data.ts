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

/** The data of the investment home, as its tabs use them. Streams of records and flags give the held value at once. */
export interface InvestmentHomeService extends HomeService {
  readonly loadedOverview$: Observable<Overview | null>;
  readonly isLoadingOverview$: Observable<boolean>;
  readonly loadedOverviewV2$: Observable<OverviewV2 | null>;
  readonly isLoadingOverviewV2$: Observable<boolean>;
  /** Rises with every load; what comes from elsewhere is loaded beside it. */
  readonly overviewV2Loads: Signal<number>;
  readonly loadedMarket$: Observable<MarketInfo | null>;
  readonly isLoadingMarket$: Observable<boolean>;
  readonly loadedInspiration$: Observable<Inspiration | null>;
  readonly isLoadingInspiration$: Observable<boolean>;
  readonly loadedSummary$: Observable<ClassificationSummary | null>;
  /** The ids of the tabs whose data could not be loaded again. */
  readonly staleTabs: Signal<readonly string[]>;

  /** `force` shows the spinner whatever is held. */
  fetchOverviewV2(refreshEvent?: RefreshEvent, force?: boolean): void;
  /** Without an id it is the index that was chosen last. */
  fetchMarketInfo(marketIndexId?: string, refreshEvent?: RefreshEvent): void;
  fetchInspiration(options?: { showSpinner?: boolean; event?: RefreshEvent }): void;
  /** What that tab shows. */
  fetchData(tabId: string, refreshEvent?: RefreshEvent): void;
  /** The same, at most once in a second. */
  readonly fetchData$: Subject<{ id: string; refreshEvent?: RefreshEvent }>;

  setSelectedClassification(classification: InvestmentClassification): void;
  saveOverviewSetting(preference: PreferenceItem): void;
  saveOverviewV2Setting(key: InvestmentPreferenceKey, value: PreferenceValue): void;

  /** The numbered events of the home page, for what is embedded in its tabs. */
  readonly pullToRefresh$: Subject<number>;
  readonly pageEnter$: Subject<number>;
  readonly pageLeave$: Subject<number>;
}

/** The home's service with all that its tabs need. */
export const INVESTMENT_HOME_SERVICE = HOME_SERVICE as InjectionToken<InvestmentHomeService>;
