/*
 * Loads the return graph of one data key and period and derives the figures, period choices and
 * chart series from the latest successful answer. A new key, period, version or retry changes the
 * request built in the constructor, whose stream writes `answer`, `hasFailed` and `loading$`. The
 * computed values follow from these signals. Each answer carries the selection it was requested
 * for, which decides whether its graph may still be shown, whether its last point counts as the
 * return and whether a failure becomes visible.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, LOCALE_ID, output, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { type Amount, CopenhagenDateFormatter } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitEmptyState, KitFailed, KitLoading } from '@tx-q7700/kit';
import type { ChartOptions } from 'chart.js';
import { catchError, map, of, switchMap, tap } from 'rxjs';
import { ColorizeValueDirective, FormatAmountPipe, FormatPercentagePipe, VisibleDirective } from '../kit';
import { CustodyAccountsService, type PeriodReturn, type ReturnGraph, StockChartPeriod } from '../gateway';
import { ChartPeriodSelectorComponent } from './chart-period-selector.component';
import type { ChartPoint, ChartSeries, HoveredPoint, PeriodReturns } from './chart-series';
import { ChartUtilsService, DATASET_COLORS } from './chart-utils.service';
import { ChartComponent } from './chart.component';

const PERIODS: Readonly<Record<StockChartPeriod, string>> = {
  [StockChartPeriod.OneDay]: 'chart.return.periods.one-day',
  [StockChartPeriod.OneWeek]: 'chart.return.periods.one-week',
  [StockChartPeriod.OneMonth]: 'chart.return.periods.one-month',
  [StockChartPeriod.ThreeMonths]: 'chart.return.periods.three-months',
  [StockChartPeriod.SixMonths]: 'chart.return.periods.six-months',
  [StockChartPeriod.OneYear]: 'chart.return.periods.one-year',
  [StockChartPeriod.FiveYears]: 'chart.return.periods.five-years',
  [StockChartPeriod.YearToDate]: 'chart.return.periods.year-to-date',
  [StockChartPeriod.All]: 'chart.return.periods.all',
};

/**
 * One point of the line with the figures that belong to it, so hovering needs no second lookup.
 */
interface ReturnChartPoint extends ChartPoint {
  /** The time-weighted return until this point, in percent. */
  twr: number;
  result: Amount;
}

/** A chart with the return of a portfolio or a custody account over a period. */
@Component({
  selector: 'cx3-return-chart',
  imports: [
    ChartComponent,
    ChartPeriodSelectorComponent,
    ColorizeValueDirective,
    FormatAmountPipe,
    FormatPercentagePipe,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitLoading,
    NgTemplateOutlet,
    TranslatePipe,
    VisibleDirective,
  ],
  templateUrl: './return-chart-card.component.html',
  styles: `
    :host {
      display: block;
    }
    .body {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-s);
    }
    .figures {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReturnChartCardComponent {
  private readonly accounts = inject(CustodyAccountsService);
  private readonly utils = inject(ChartUtilsService);
  private readonly translate = inject(TranslateService);
  protected readonly dates = new CopenhagenDateFormatter(inject(LOCALE_ID));

  readonly dataKey = input.required<string>();
  /** Change this value to load the latest figures. */
  readonly dataKeyVersion = input(0);
  readonly periodChanged = output<StockChartPeriod>();

  protected readonly oneDay = StockChartPeriod.OneDay;
  protected readonly selectedPeriod$ = signal(StockChartPeriod.YearToDate);
  /**
   * Compared by reference elsewhere. The object stays the same until the key or period changes,
   * and returning to an earlier period creates a new one, so an old answer never counts as current
   * again by accident.
   */
  private readonly selection = computed(() => ({ dataKey: this.dataKey(), period: this.selectedPeriod$() }));
  private readonly attempt = signal(0);
  private readonly answer = signal<{ about: { dataKey: string }; graph: ReturnGraph } | undefined>(undefined);
  /**
   * Describes the last finished request, so it keeps its value while a retry is under way.
   */
  private readonly hasFailed = signal(false);
  /**
   * Starts as true because the first request is sent after construction, when the effect behind
   * `toObservable` runs.
   */
  protected readonly loading$ = signal(true);
  /** If the same data could be loaded before, it stays visible instead of the error. */
  protected readonly error$ = computed(() => this.hasFailed() && this.answer()?.about !== this.selection());

  /**
   * Compares the key but not the period. After a change of period the previous graph stays until
   * the new one arrives, while a change of key hides it at once, so one account's figures never
   * appear under another.
   */
  protected readonly graph = computed(() => {
    const answer = this.answer();
    return answer?.about.dataKey === this.dataKey() ? answer.graph : undefined;
  });
  protected readonly initialLoading$ = computed(() => this.loading$() && !this.graph());
  /**
   * Offers every period while no returns are known, but an empty list of returns gives an empty
   * choice.
   */
  protected readonly availablePeriods$ = computed(
    () => this.graph()?.returns?.map(({ period }) => period) ?? Object.values(StockChartPeriod),
  );
  /**
   * Turns the list into a lookup by period: an entry with `OneYear` and 4.2 becomes the property
   * `OneYear` with the value 4.2.
   */
  protected readonly periodsWithReturnRecord$ = computed<PeriodReturns>(() =>
    Object.fromEntries(this.graph()?.returns?.map(({ period, percentage }) => [period, percentage]) ?? []),
  );
  /** If the bank sends no returns by period, the last point of the chart contains the return. */
  protected readonly selectedPeriodWithReturn$ = computed((): Partial<PeriodReturn> | undefined => {
    const { returns, points } = this.graph() ?? {};
    // The returns cover several periods, so the figure can change at once, before the graph of the
    // new period has arrived.
    if (returns) return returns.find(({ period }) => period === this.selectedPeriod$());
    // The last point describes the loaded period alone. Without this check the old period's return
    // would appear under the new period's name while loading.
    const last = this.answer()?.about === this.selection() ? points?.at(-1) : undefined;
    return last && { percentage: last.twr, amount: last.result };
  });
  protected readonly periodTranslateKey$ = computed(() => PERIODS[this.selectedPeriod$()]);
  protected readonly selectedChartDataset = computed((): ChartSeries[] => {
    const points = this.graph()?.points ?? [];
    // The line is drawn from `x` and `y`, while `twr` and `result` travel along for `hover`. A
    // point with `twr` 2.5 gets `y` 2.5 as well. Without points, the start and end of the period
    // are undefined.
    const series: ChartSeries<ReturnChartPoint> = {
      label: 'main',
      name: this.translate.instant('chart.general.return'),
      borderColor: DATASET_COLORS.main,
      borderDash: [],
      data: points.map(({ epochMilli, twr, result }) => ({ x: epochMilli, y: twr, twr, result })),
      periodStart: points[0]?.epochMilli,
      periodEnd: points.at(-1)?.epochMilli,
    };
    return this.utils.addDataLabelsData([series]);
  });
  protected readonly options: ChartOptions<'line'> = { plugins: { labels: { yAxisSuffix: '%' } } };
  protected readonly hoverPoint = signal<ReturnChartPoint | undefined>(undefined);

  constructor() {
    // Each recomputation returns a new object, so the stream emits even when `about` is unchanged.
    // Reading the version and the attempt here is what makes them triggers.
    const request = computed(() => ({
      about: this.selection(),
      // A change of either value loads the same data again.
      reasons: [this.dataKeyVersion(), this.attempt()],
    }));
    // `switchMap` drops a pending request when a newer one starts, so a late answer cannot replace
    // the graph of a later choice. The error is caught inside it, because an error in the outer
    // stream would end it and later retries would do nothing.
    toObservable(request)
      .pipe(
        tap(() => this.loading$.set(true)),
        switchMap(({ about }) =>
          this.accounts.getReturnGraph(about.dataKey, about.period).pipe(
            map((graph) => ({ about, graph })),
            catchError(() => of(undefined)),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((answer) => {
        // A failure leaves the previous answer in place, which lets `error$` stay false after a
        // failed reload of the same selection.
        if (answer) this.answer.set(answer);
        this.hasFailed.set(!answer);
        this.loading$.set(false);
      });
  }

  protected hover(points: readonly HoveredPoint[]): void {
    // The cast relies on `selectedChartDataset`, which builds the series labelled `main` from such
    // points. If that series is not among the hovered ones, the figures of the point are cleared.
    this.hoverPoint.set(points.find(({ dataset }) => dataset.label === 'main')?.raw as ReturnChartPoint | undefined);
  }

  protected leave(): void {
    this.hoverPoint.set(undefined);
  }

  protected setSelectedPeriod(period: StockChartPeriod): void {
    // This change alone starts the loading; the event merely informs the parent.
    this.selectedPeriod$.set(period);
    this.periodChanged.emit(period);
  }

  protected retryOnError(): void {
    // The number has no meaning beyond being different, which repeats the request for an unchanged
    // selection.
    this.attempt.update((attempt) => attempt + 1);
  }
}
