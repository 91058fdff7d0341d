/*
 * Loads the data of the home's tabs, the summary and the insight card, and caches each in a
 * `BehaviorSubject` that stands next to its loading flag. Requests come in through `fetchData$`,
 * which is throttled, or through the fetch methods, which are not. They all end in `load`, which
 * numbers the loads so that a late answer can't replace a newer one, and which marks a tab as
 * stale if its reload fails. An overview also feeds the summary, which selects the first
 * classification and tells the start page whether there are investments.
 */
import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { DASHBOARD_API, type InvestmentInsight } from '@tx-q7700/corvelle-sdk/host-apis';
import { Overlays, type RefreshEvent } from '@tx-q7700/kit';
import {
  BehaviorSubject,
  catchError,
  combineLatest,
  concatMap,
  distinctUntilChanged,
  EMPTY,
  from,
  type Observable,
  Subject,
  tap,
} from 'rxjs';
import type {
  InvestmentClassification,
  InvestmentPreferenceKey,
  InvestmentPreferences,
  PreferenceItem,
  PreferenceValue,
} from '../contract';
import { dataAfterMessage } from '../shell';
import { SettingsService } from '../gateway';
import {
  type ClassificationSummary,
  CustodyAccountsService,
  InfoService,
  type Inspiration,
  type InvestmentHomeService,
  type MarketInfo,
  type Overview,
  type OverviewV2,
} from '../gateway';
import { InsightCardService } from './insight-card.service';
import { mergeOverviewData, mergeSummaryData } from './merge-overview';

/**
 * The minimum time between two loads by `fetchData$`, in milliseconds. Several pages may ask for the same data at once.
 */
const THROTTLE = 1000;

/**
 * What a fetch method hands to `load`: where the answer comes from, what to do with it, and how to
 * show the progress.
 */
interface Load<T> {
  /**
   * The tab that shows the answer. Missing if the customer hasn't just opened the tab, returned to it or refreshed it.
   */
  tab?: string;
  /**
   * Also the key under which `load` keeps its numbers, so loads of the same data must pass the
   * same subject.
   */
  loading$: BehaviorSubject<boolean>;
  /** True if there is cached data, which stays visible during the load. */
  isKnown: boolean;
  /** Shows the spinner even if there is cached data. */
  force?: boolean;
  /**
   * Completed on success and on failure. A load with this event adds no spinner unless `force` is
   * set.
   */
  refreshEvent?: RefreshEvent;
  answer: Observable<T>;
  /**
   * Not called if a later load with the same flag has already delivered its answer.
   */
  use: (answer: T) => void;
}

/** Loads and caches the data of the investment home, and of the investments on the start page. */
@Injectable({ providedIn: 'root' })
export class HomeService implements InvestmentHomeService {
  private readonly accounts = inject(CustodyAccountsService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly info = inject(InfoService);
  private readonly insightCard = inject(InsightCardService);
  private readonly overlays = inject(Overlays);
  private readonly settings = inject(SettingsService);
  private readonly translate = inject(TranslateService);

  private readonly overview$ = new BehaviorSubject<Overview | null>(null);
  /**
   * Starts as true, as the other loading flags do, so that a consumer who subscribes before the
   * first load doesn't take the missing data for an empty answer.
   */
  private readonly loadingOverview$ = new BehaviorSubject(true);
  private readonly overviewV2$ = new BehaviorSubject<OverviewV2 | null>(null);
  private readonly loadingOverviewV2$ = new BehaviorSubject(true);
  private readonly market$ = new BehaviorSubject<MarketInfo | null>(null);
  private readonly loadingMarket$ = new BehaviorSubject(true);
  private readonly inspiration$ = new BehaviorSubject<Inspiration | null>(null);
  private readonly loadingInspiration$ = new BehaviorSubject(true);
  private readonly summary$ = new BehaviorSubject<ClassificationSummary | null>(null);
  private readonly loadingSummary$ = new BehaviorSubject(true);
  private readonly tmqInsightCardContent$ = new BehaviorSubject<InvestmentInsight | null>(null);
  private readonly loadingTmqInsightCardContent$ = new BehaviorSubject(true);
  private readonly _selectedClassification$ = new BehaviorSubject<InvestmentClassification | null>(null);
  private readonly _overviewVisits$ = new BehaviorSubject(0);

  readonly loadedOverview$: Observable<Overview | null> = this.overview$;
  readonly isLoadingOverview$: Observable<boolean> = this.loadingOverview$;
  readonly loadedOverviewV2$: Observable<OverviewV2 | null> = this.overviewV2$;
  readonly isLoadingOverviewV2$: Observable<boolean> = this.loadingOverviewV2$;
  /**
   * Counts the loads that were started, including those that fail.
   */
  readonly overviewV2Loads = signal(0);
  readonly loadedMarket$: Observable<MarketInfo | null> = this.market$;
  readonly isLoadingMarket$: Observable<boolean> = this.loadingMarket$;
  readonly loadedInspiration$: Observable<Inspiration | null> = this.inspiration$;
  readonly isLoadingInspiration$: Observable<boolean> = this.loadingInspiration$;
  readonly loadedSummary$: Observable<ClassificationSummary | null> = this.summary$;
  readonly isLoadingSummary$: Observable<boolean> = this.loadingSummary$;
  readonly loadedTmqInsightCardContent$: Observable<InvestmentInsight | null> = this.tmqInsightCardContent$;
  readonly isLoadingTmqInsightCardContent$: Observable<boolean> = this.loadingTmqInsightCardContent$;
  readonly selectedClassification$: Observable<InvestmentClassification | null> = this._selectedClassification$;
  readonly overviewVisits$: Observable<number> = this._overviewVisits$;

  /**
   * The tabs that still show cached data because their reload failed. The next answer that is used
   * for the tab removes it.
   */
  readonly staleTabs = signal<readonly string[]>([]);

  readonly fetchData$ = new Subject<{ id: string; refreshEvent?: RefreshEvent }>();
  readonly pullToRefresh$ = new Subject<number>();
  readonly pageEnter$ = new Subject<number>();
  readonly pageLeave$ = new Subject<number>();
  /**
   * A plain subject without a first value, so nothing is reported to the start page before an
   * answer has arrived.
   */
  private readonly hasInvestment$ = new Subject<boolean>();

  private readonly defaultClassificationSelectOrder = ['total', 'pension', 'misc', 'powerOfAttorney'] as const;
  /**
   * One counter for all kinds of data. Numbers are compared only within the same loading flag, so
   * gaps between them don't matter.
   */
  private loads = 0;
  /**
   * For each loading flag, the number of the latest load whose answer was used. Answers of earlier loads are dropped.
   */
  private readonly used = new Map<BehaviorSubject<boolean>, number>();
  /** For each loading flag, the number of the latest load that shows a spinner. */
  private readonly spinners = new Map<BehaviorSubject<boolean>, number>();
  /** The index that the customer has selected, even before it is loaded. */
  private marketIndexId?: string;

  constructor() {
    // Lets the very first call pass, however early it comes.
    let lastLoad = -Infinity;
    this.fetchData$.pipe(takeUntilDestroyed()).subscribe(({ id, refreshEvent }) => {
      // The limit holds for all tabs together: a call for the market 400 ms after one for the
      // overview is dropped. A dropped call doesn't restart the period, and its refresh event must
      // still complete, or the refresh would never end.
      if (performance.now() - lastLoad < THROTTLE) return refreshEvent?.complete();
      lastLoad = performance.now();
      this.fetchData(id, refreshEvent);
    });

    // `getApi` resolves when the start page has registered its API, which may be later than the first value.
    const dashboard = inject(ApiAcquisitionService).getApi(DASHBOARD_API);
    // Subscribes to both sources now, so a value that comes before the API is remembered and
    // passed on later. Equal values in a row are reported once. If the API can't be had, nothing
    // is reported and the home goes on working.
    combineLatest([from(dashboard), this.hasInvestment$.pipe(distinctUntilChanged())])
      .pipe(
        catchError(() => EMPTY),
        takeUntilDestroyed(),
      )
      .subscribe(([api, hasInvestment]) => api.updateCardAvailability('INVESTMENT', hasInvestment));
  }

  fetchOverview(refreshEvent?: RefreshEvent, force = false): void {
    // Read once, so that the answer is merged under the classification it was requested for, even
    // if the customer selects another during the load.
    const classification = this._selectedClassification$.value;
    this.load({
      tab: 'overview',
      loading$: this.loadingOverview$,
      isKnown: this.hasClassificationData(this.overview$.value),
      force,
      refreshEvent,
      answer: this.accounts.getOverview(classification).pipe(this.dataAfterMessage()),
      use: (answer) => {
        const overview = this.withChoices(mergeOverviewData(this.overview$.value, answer, classification));
        this.overview$.next(overview);
        // The overview contains the summary's data too, so `fetchSummary` isn't needed after it.
        // This must follow the merge, because the totals of earlier classifications have to be
        // kept.
        this.useSummary({ classifications: overview.classifications, totals: overview.totals });
      },
    });
  }

  fetchOverviewV2(refreshEvent?: RefreshEvent, force = false): void {
    this.overviewV2Loads.update((loads) => loads + 1);
    this.load({
      tab: 'overview-v2',
      loading$: this.loadingOverviewV2$,
      isKnown: !!this.overviewV2$.value,
      force,
      refreshEvent,
      answer: this.accounts.getOverviewV2().pipe(this.dataAfterMessage()),
      use: (overview) => {
        this.overviewV2$.next(this.withChoices(overview));
        // Only account groups count here. A customer with powers of attorney but no groups is
        // reported as having no investments.
        this.hasInvestment$.next(overview.holdings.accountsGroups.length > 0);
      },
    });
  }

  fetchMarketInfo(marketIndexId?: string, refreshEvent?: RefreshEvent): void {
    // An explicit index wins, then the one asked for last, then the one that is shown. If all are
    // missing, the request names no index.
    const asked = marketIndexId ?? this.marketIndexId ?? this.market$.value?.selectedMarketIndexId;
    this.marketIndexId = asked;
    // An explicit index means a choice within the tab, so its failure doesn't mark the tab as
    // stale. After a failure the index is forgotten, unless another was asked for since, and the
    // next call falls back to the index that is shown.
    this.load({
      tab: marketIndexId ? undefined : 'market',
      loading$: this.loadingMarket$,
      isKnown: !!this.market$.value,
      refreshEvent,
      answer: this.info
        .getMarketInfo(asked)
        .pipe(tap({ error: () => asked === this.marketIndexId && (this.marketIndexId = undefined) })),
      use: (market) => {
        // The customer may have selected another index in the meantime.
        if (asked !== this.marketIndexId) return;
        // The answer may name no index; then the requested one counts as selected.
        this.marketIndexId = market.selectedMarketIndexId ?? asked;
        this.market$.next({ ...market, selectedMarketIndexId: this.marketIndexId });
      },
    });
  }

  fetchInspiration({ showSpinner = false, event }: { showSpinner?: boolean; event?: RefreshEvent } = {}): void {
    this.load({
      tab: 'inspiration',
      loading$: this.loadingInspiration$,
      isKnown: !!this.inspiration$.value,
      force: showSpinner,
      refreshEvent: event,
      answer: this.info.getInspiration(),
      // An empty answer keeps the cached inspiration.
      use: (inspiration) => inspiration && this.inspiration$.next(inspiration),
    });
  }

  fetchSummary(): void {
    const classification = this._selectedClassification$.value;
    // Without a tab, a failure leaves `staleTabs` alone and the cached summary in place.
    this.load({
      loading$: this.loadingSummary$,
      isKnown: this.hasClassificationData(this.summary$.value),
      answer: this.accounts.getSummaryV1(classification),
      use: (summary) => this.useSummary(mergeSummaryData(this.summary$.value, summary, classification)),
    });
  }

  fetchTmqInsightCardContent(): void {
    this.load({
      loading$: this.loadingTmqInsightCardContent$,
      isKnown: !!this.tmqInsightCardContent$.value,
      answer: this.accounts
        .getSummary()
        .pipe(concatMap((summary) => this.insightCard.mapSummaryToTmqInsightCard$(summary))),
      use: (content) => this.tmqInsightCardContent$.next(content),
    });
  }

  /**
   * An id that isn't one of the three below loads the first version of the overview.
   */
  fetchData(tabId: string, refreshEvent?: RefreshEvent): void {
    if (tabId === 'overview-v2') return this.fetchOverviewV2(refreshEvent);
    if (tabId === 'market') return this.fetchMarketInfo(undefined, refreshEvent);
    if (tabId === 'inspiration') return this.fetchInspiration({ event: refreshEvent });
    // Counts a visit only if the customer has opened the tab or returned to it, not if he refreshes it.
    if (!refreshEvent) this._overviewVisits$.next(this._overviewVisits$.value + 1);
    this.fetchOverview(refreshEvent);
  }

  setSelectedClassification(classification: InvestmentClassification): void {
    this._selectedClassification$.next(classification);
  }

  saveOverviewSetting({ key, value }: PreferenceItem): void {
    this.saveOverviewSettings({ [key]: value });
  }

  saveOverviewSettings(preferences: InvestmentPreferences): void {
    this.savePreferences(this.overview$, preferences);
  }

  saveOverviewV2Setting(key: InvestmentPreferenceKey, value: PreferenceValue): void {
    this.savePreferences(this.overviewV2$, { [key]: value });
  }

  /** Saves the changes, and applies them to the cached data at once. */
  private savePreferences<T extends { preferences: InvestmentPreferences }>(
    record$: BehaviorSubject<T | null>,
    changes: InvestmentPreferences,
  ): void {
    // Must come before `withChoices`, which asks the same service for the current values. If
    // nothing is cached yet, the changes are only saved.
    this.settings.saveSettings(changes);
    if (record$.value) record$.next(this.withChoices(record$.value));
  }

  /**
   * Returns a copy, so the record that consumers already hold isn't changed.
   */
  private withChoices<T extends { preferences: InvestmentPreferences }>(record: T): T {
    return { ...record, preferences: this.settings.current(record.preferences) };
  }

  /**
   * Runs one load. The answer goes through `use` first and the loading flag changes after it, so
   * consumers never see the flag go down before the new data is there.
   */
  private load<T>({ tab, loading$, isKnown, force, refreshEvent, answer, use }: Load<T>): void {
    const no = ++this.loads;
    // A plain load shows the spinner only if there is nothing to show instead. A later spinner
    // replaces the number of an earlier one.
    if (force || (!refreshEvent && !isKnown)) this.spinners.set(loading$, no);
    // Not simply true or false for this load: a quiet load must not hide the spinner of one that
    // is still running.
    loading$.next(this.spinners.has(loading$));
    const finalize = () => {
      // Hides the spinner only when the latest load that shows it has finished.
      if (no >= (this.spinners.get(loading$) ?? 0)) this.spinners.delete(loading$);
      loading$.next(this.spinners.has(loading$));
      refreshEvent?.complete();
    };
    const useUnlessOlder = (data: T) => {
      // If load 4 has been used, the answer of load 3 is dropped here, but `finalize` still runs
      // for it and completes its refresh.
      if (no < (this.used.get(loading$) ?? 0)) return;
      this.used.set(loading$, no);
      use(data);
      this.staleTabs.update((tabs) => tabs.filter((each) => each !== tab));
    };
    // `load` also runs outside an injection context, so `takeUntilDestroyed` needs the
    // `DestroyRef`. An error thrown by `use` inside `tap` reaches the error handler below.
    answer.pipe(tap(useUnlessOlder), takeUntilDestroyed(this.destroyRef)).subscribe({
      next: finalize,
      error: () => {
        finalize();
        // A failure says nothing about the data if a later load has already succeeded. If load 2
        // fails after load 3 was used, 2 > 3 is false and the tab isn't stale.
        const isNewest = no > (this.used.get(loading$) ?? 0);
        // `isKnown` dates from the start of the load. A first load that fails has no old data to
        // show, so it isn't marked.
        if (tab && isKnown && isNewest) this.staleTabs.update((tabs) => [...tabs, tab]);
      },
    });
  }

  private useSummary(summary: ClassificationSummary): void {
    this.summary$.next(summary);
    this.hasInvestment$.next(summary.classifications.length > 0);
    // Only fills a gap, so a reload never overrides the customer's choice.
    if (!this._selectedClassification$.value)
      this._selectedClassification$.next(this.getDefaultSelectedClassification(summary.totals));
  }

  private getDefaultSelectedClassification(totals: ClassificationSummary['totals']): InvestmentClassification | null {
    // Takes the first classification in the fixed order that has a total. With totals for
    // `powerOfAttorney` and `pension` this is `pension`; with none it is null.
    return this.defaultClassificationSelectOrder.find((classification) => totals[classification]) ?? null;
  }

  private hasClassificationData(summary: ClassificationSummary | null): boolean {
    const classification = this._selectedClassification$.value;
    // Before a classification is selected, any summary counts as known. Afterwards the selected
    // one must have an entry in the totals, or its load shows a spinner.
    return summary !== null && (!classification || summary.totals[classification] !== undefined);
  }

  private dataAfterMessage<T>() {
    return dataAfterMessage<T>(this.translate, this.overlays, 'home');
  }
}
