import { computed, inject, type Signal, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { asyncScheduler, catchError, EMPTY, finalize, map, type Observable, observeOn, switchMap, tap } from 'rxjs';
import { type ChartSeries, ChartUtilsService, type HoveredPoint, type PeriodReturns } from '../../charts';
import type { MarketIndex } from '../../contract';
import { ChartService, type SecurityCustodyAccount, type SecurityDetails, StockChartPeriod } from '../../gateway';

/** The customer's settings for the chart. */
export interface SecurityChartSettings {
  compareSecurities: readonly MarketIndex[];
  /** The chart marks the purchases and sales in this account. */
  selectedCustodyAccount?: SecurityCustodyAccount | null;
  /** The chart shows the average purchase price in this account as a line. */
  selectedAacCustodyAccount?: SecurityCustodyAccount | null;
}

/** A price, and its change since the start of the period. */
export interface QuotePoint {
  x?: number;
  rate: number;
  percentage?: number | null;
}

interface Wanted {
  securityId: string;
  period: StockChartPeriod;
  settings: SecurityChartSettings;
}

/**
 * The data of a security's chart and the point that the customer selects. Create it in the constructor or a field of a
 * component.
 */
export class SecurityChart {
  private readonly charts = inject(ChartService);
  private readonly utils = inject(ChartUtilsService);

  readonly settings = signal<SecurityChartSettings>({ compareSecurities: [] });
  readonly chartPeriod$ = signal(StockChartPeriod.OneMonth);
  /** Undefined until the first prices have been loaded. */
  readonly series = signal<readonly ChartSeries[] | undefined>(undefined);
  readonly isLoading = signal(false);
  /** If the same data could be loaded before, the chart stays visible instead of the error. */
  readonly hasFailed = computed(() => this.failed() && this.shown() !== this.wanted());
  private readonly failed = signal(false);
  private readonly securityId = computed(() => this.security().id);
  private readonly wanted = computed<Wanted>(() => ({
    securityId: this.securityId(),
    period: this.chartPeriod$(),
    settings: this.settings(),
  }));
  private readonly shown = signal<Wanted | undefined>(undefined);
  private readonly attempt = signal(0);

  readonly legends$ = computed(() => this.utils.datasetsAsLegends([...(this.series() ?? [])]));
  readonly securityName$ = computed(() => this.series()?.[0]?.name ?? '');
  /** If the bank sends no returns by period, the return is calculated from the loaded prices. */
  readonly returns = computed<PeriodReturns>(() => {
    const period = this.chartPeriod$();
    const prices = this.shown()?.period === period ? this.series()?.[0]?.data : undefined;
    return this.security().returnsByPeriod ?? { [period]: prices?.at(-1)?.percentage };
  });
  readonly availablePeriods = computed(() => {
    const named = this.security().returnsByPeriod;
    return Object.values(StockChartPeriod).filter((period) => !named || named[period] !== undefined);
  });

  /** The selected point of each series. */
  readonly hoverPoint = signal<readonly HoveredPoint[]>([]);
  private readonly hovered = signal<QuotePoint | null>(null);
  private readonly latest = computed<QuotePoint>(() => ({
    x: this.security().quoteTimestamp,
    rate: this.security().quote.amount,
    percentage: this.returns()[this.chartPeriod$()],
  }));
  readonly isHovered = computed(() => this.hovered() !== null);
  /** The selected price, or the latest one if no point is selected. */
  readonly mainDatasetHoverPoint = computed(() => this.hovered() ?? this.latest());
  readonly securityQuoteCc = computed(() => this.security().quote.currencyCode);

  constructor(private readonly security: Signal<SecurityDetails>) {
    const quoteTimestamp = computed(() => this.security().quoteTimestamp);
    const request = computed(() => ({
      about: this.wanted(),
      // Newer prices or another attempt load the same data again.
      reasons: [quoteTimestamp(), this.attempt()],
    }));
    toObservable(request)
      .pipe(
        switchMap(({ about }) => this.load(about).pipe(map((series) => ({ about, series })))),
        takeUntilDestroyed(),
      )
      .subscribe(({ about, series }) => {
        this.series.set(series);
        this.shown.set(about);
      });
  }

  retry(): void {
    this.attempt.update((attempt) => attempt + 1);
  }

  hover(points: readonly HoveredPoint[]): void {
    this.hoverPoint.set(points);
    const main = points.find(({ dataset }) => dataset.label === 'main')?.raw;
    if (!main || main.x === this.mainDatasetHoverPoint().x) return;
    this.hovered.set({ x: main.x, rate: main.rate ?? main.y, percentage: main.percentage });
  }

  leave(): void {
    this.hoverPoint.set([]);
    this.hovered.set(null);
  }

  private load({ securityId, period, settings }: Wanted): Observable<ChartSeries[]> {
    const { compareSecurities, selectedCustodyAccount, selectedAacCustodyAccount } = settings;
    this.isLoading.set(true);
    return this.charts
      .getStockChartData(
        securityId,
        compareSecurities.map(({ id }) => id),
        period,
        selectedCustodyAccount?.accountNumber.publicId,
        selectedAacCustodyAccount?.accountNumber.publicId,
      )
      .pipe(
        map((data) => this.utils.mapChartData(data)),
        // Reads the data and draws it in two separate tasks, so that the page stays responsive with many years of
        // prices.
        observeOn(asyncScheduler),
        tap(() => this.failed.set(false)),
        catchError(() => {
          this.failed.set(true);
          return EMPTY;
        }),
        finalize(() => this.isLoading.set(false)),
      );
  }
}
