/*
 * Turns the gateway's rates and trades into series for Chart.js, and builds the options that draw
 * them. `mapChartData` makes the points, labels the extremes of the main and the compared lines,
 * and adds averages, trades and the cost line after them. The legends are made from the finished
 * list, where the main series is found by its label. The options come in two parts, so that the
 * one that reads the theme can be kept while the tooltips follow the period. Date formats are
 * shared within the service, but the last known period is kept on the chart itself.
 */
import { formatNumber } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { CopenhagenDateFormatter } from '@tx-q7700/corvelle-sdk';
import { themeValue } from '@tx-q7700/kit';
import type { Chart, ChartOptions } from 'chart.js';
import { type ChartTrade, type RatePoint, type RateSeries, type StockChartData, StockChartPeriod } from '../gateway';
import type {} from './chart-options';
import type { ChartLegend, ChartPoint, ChartSeries, HoveredPoint } from './chart-series';

/** A line needs at least two points. */
const MINIMUM_CHART_DATA_POINTS = 2;
/** The series that show their values in a tooltip. The values of all others are shown next to the chart. */
export const SHOW_TOOLTIP_FOR_DATASETS: readonly string[] = ['buysell'];
/**
 * `compare` and `sma` are read by the position of the series. The colours have to keep the form
 * `#rrggbb`, because `datasetsAsLegends` appends two digits for the opacity.
 */
export const DATASET_COLORS = {
  compare: ['#2cf288', '#ffca3b'],
  sma: ['#21b4dc', '#b88ec1'],
  aac: '#1c1c1c',
  main: '#1c1c1c',
  positive: '#3cb374',
  negative: '#c5474a',
  backgroundCard: '#ffffff',
  background: '#f6f6f6',
} as const;

const DATE_FORMATS = {
  hour: { hour: 'numeric', minute: 'numeric' },
  day: { month: 'short', day: 'numeric' },
  day_year: { month: 'short', day: 'numeric', year: 'numeric' },
  quarter: { month: 'short', year: 'numeric' },
  year: { year: 'numeric' },
  full: { day: 'numeric', month: 'short', hour: '2-digit', minute: '2-digit' },
} as const satisfies Record<string, Intl.DateTimeFormatOptions>;
export type DateKind = keyof typeof DATE_FORMATS;

/**
 * Periods that are not listed get the kind `day`, without year or time.
 */
const TOOLTIP_DATES: Partial<Record<StockChartPeriod, DateKind>> = {
  [StockChartPeriod.OneDay]: 'full',
  [StockChartPeriod.OneWeek]: 'full',
  [StockChartPeriod.FiveYears]: 'day_year',
  [StockChartPeriod.All]: 'day_year',
};

interface PeriodSpan {
  periodStart?: number;
  periodEnd?: number;
}

/** Creates the series and the options of all investment charts. */
@Injectable({ providedIn: 'root' })
export class ChartUtilsService {
  private readonly translate = inject(TranslateService);
  /** Cached, because creating a format is slow. */
  private readonly dateFormats = new Map<string, Intl.DateTimeFormat>();

  /** Returns the main series first. */
  mapChartData(answer: StockChartData): ChartSeries[] {
    const { securityRates, compareRates = [], smaRates = [], trades, aacRates } = answer;
    // The main series counts too, so one compared series gives 2, and `generatePoint` then adds
    // the change in percent to the text.
    const count = compareRates.length + 1;
    // `true` keeps the price as `y` even in a comparison. A rate of 0 with a change of 1.5 gives
    // `y: 0` and the text `(1.5%)`.
    const toPoints = ({ rates }: RateSeries) => rates.map((rate) => this.generatePoint(rate, true, count));
    // The numbers in `order` put averages (100) above trades (150), then this line (200), then the
    // compared ones (202).
    const main: ChartSeries = {
      label: 'main',
      id: securityRates.id,
      name: securityRates.name,
      order: 200,
      borderColor: DATASET_COLORS.main,
      borderDash: [],
      data: toPoints(securityRates),
      period: answer.ratesPeriod,
      periodStart: answer.periodStart,
      periodEnd: answer.periodEnd,
    };
    const compared = compareRates.map((series, index): ChartSeries => ({
      label: 'compare',
      id: series.id,
      name: series.name,
      order: 202,
      borderColor: DATASET_COLORS.compare[index],
      borderDash: [],
      data: toPoints(series),
    }));
    const tradesOf = (direction: ChartTrade['buySell']) => trades?.filter(({ buySell }) => buySell === direction) ?? [];
    const [bought, sold] = [tradesOf('BUY'), tradesOf('SELL')];
    const textOf =
      (key: string) =>
      ({ amount }: ChartTrade) =>
        this.translate.instant(key, { amount: amount.toLocaleString(this.translate.getCurrentLang() ?? undefined) });
    // The main series must stay first, because `ChartComponent` looks at the first one to decide
    // whether there is anything to draw. Empty groups of trades are left out, so they add no
    // series without points.
    return [
      ...this.addDataLabelsData([main, ...compared]),
      ...smaRates.map((series, index) => this.getRatesSmaDataset(series, index)),
      ...(bought.length > 0
        ? [this.getBuySellDataset(bought, DATASET_COLORS.positive, textOf('chart.buysell.buyTooltip'))]
        : []),
      ...(sold.length > 0
        ? [this.getBuySellDataset(sold, DATASET_COLORS.negative, textOf('chart.buysell.sellTooltip'))]
        : []),
      ...(aacRates
        ? [
            {
              label: 'aac',
              name: aacRates.name,
              borderColor: DATASET_COLORS.aac,
              borderDash: [10, 10],
              data: aacRates.rates.map(toPoint),
            },
          ]
        : []),
    ];
  }

  getRatesSmaDataset({ name, rates }: RateSeries, index: number): ChartSeries {
    return {
      label: `sma:${index}`,
      name,
      order: 100,
      borderColor: DATASET_COLORS.sma[index],
      borderDash: [],
      tension: 0,
      tooltipLabelAddition: ' (SMA)',
      data: rates.map(toPoint),
    };
  }

  getBuySellDataset(trades: readonly ChartTrade[], color: string, textOf: (trade: ChartTrade) => string): ChartSeries {
    // The width of 0 hides the line between the trades, and the radius shows the points, which
    // `staticOptions` otherwise gives a radius of 0. The text belongs to the point, as each trade
    // has its own amount.
    return {
      label: 'buysell',
      order: 150,
      borderWidth: 0,
      pointRadius: 3.5,
      pointBackgroundColor: color,
      pointBorderColor: DATASET_COLORS.main,
      pointBorderWidth: 0.5,
      data: trades.map((trade) => ({ ...toPoint(trade), tooltipLabelAddition: textOf(trade) })),
    };
  }

  /** If there are several series, they are compared by their change in percent instead of their prices. */
  generatePoint(point: RatePoint, forceRates: boolean, seriesCount: number): ChartPoint {
    const { epochMilli, rate, percentage } = point;
    const isCompared = seriesCount > 1;
    return {
      x: epochMilli,
      y: forceRates || !isCompared ? rate : (percentage ?? 0),
      rate,
      percentage,
      tooltipLabelAddition: isCompared && percentage !== undefined ? `(${percentage}%)` : undefined,
    };
  }

  /** Adds labels to the lowest and the highest point of each series. */
  addDataLabelsData(list: ChartSeries[]): ChartSeries[] {
    if (list.length === 0)
      throw new Error("Currently it's impossible to add dataLabels to non ScatterDataPoint datasets");
    for (const series of list) {
      const values = series.data.map(({ y }) => y);
      const label = (value: number, position: 'top' | 'bottom') => {
        // `indexOf` finds the first of equal values, so 3, 0, 5, 0, 5 gets labels at the positions
        // 1 and 2. For an empty series `Math.min` gives Infinity, which isn't found, so nothing is
        // labelled.
        const index = values.indexOf(value);
        if (index >= 0) series.data[index] = { ...series.data[index]!, datalabel: { value, position } };
      };
      // The order matters for a flat line: with 7, 7 both calls hit the first point, and the later
      // `top` replaces `bottom`.
      label(Math.min(...values), 'bottom');
      label(Math.max(...values), 'top');
    }
    return list;
  }

  /** The legends of all series except the main one. */
  datasetsAsLegends(list: readonly ChartSeries[]): ChartLegend[] {
    if (!this.mainSecurityHasMoreThanOneDatapoint(list)) return [];
    return list.flatMap(({ id, label, name, borderColor: color = '', data }): ChartLegend[] => {
      // Trades have no name and are therefore skipped here.
      if (label === 'main' || !name) return [];
      const isCost = label === 'aac';
      // `initialValue` is the last value of an average or of the cost line; a compared series has
      // none. `33` in hexadecimal is an opacity of 20 percent, as in `#2cf28833`.
      return [
        {
          id: id ?? label,
          name,
          color,
          stroke: isCost ? 'dashed' : 'solid',
          backgroundColor: color && !isCost ? `${color}33` : undefined,
          initialValue: isCost || label.includes('sma') ? data.at(-1)?.y : undefined,
        },
      ];
    });
  }

  /**
   * The empty object lets callers read fields without a check; they then get undefined.
   */
  findMainSecurity(list: readonly ChartSeries[]): Partial<ChartSeries> {
    return list.find(({ label }) => label === 'main') ?? {};
  }

  mainSecurityHasMoreThanOneDatapoint(list: readonly ChartSeries[]): boolean {
    return (this.findMainSecurity(list).data?.length ?? 0) >= MINIMUM_CHART_DATA_POINTS;
  }

  /** Options that are the same for all periods. The two callbacks run outside Angular's zone. */
  staticOptions(
    locale: string,
    document: Document,
    backgroundColor: string,
    onHover: (points: HoveredPoint[]) => void,
    onBlur: () => void,
  ): ChartOptions<'line'> {
    // The theme's size is multiplied by the root font size to get pixels. If either can't be read
    // as a number, the product is NaN, and `|| undefined` leaves the choice to Chart.js.
    const size = parseFloat(themeValue(document, 'font-size-xs')) * rootFontSize(document) || undefined;
    const ticks = { font: { size }, color: themeValue(document, 'text-color-semi-dark') || undefined };
    const { fontFamily: family } = getComputedStyle(document.body);
    const tooltipText = themeValue(document, 'semi-light-contrast');
    // With `parsing: false`, Chart.js takes the points as they are: they need numeric `x` and `y`
    // and ascending times. Nothing here sorts them, so the rates have to arrive in that order.
    // Decimation also depends on this setting.
    return {
      events: ['mousemove', 'mouseout', 'click', 'touchstart', 'touchmove', 'touchend'],
      locale,
      responsive: true,
      animation: false,
      normalized: true,
      parsing: false,
      layout: { padding: { top: 28, left: 24, right: 0, bottom: 0 } },
      elements: {
        line: { tension: 0, borderWidth: 1.2 },
        point: { hitRadius: 20, radius: 0, hoverRadius: 0, hoverBorderWidth: 0 },
      },
      scales: {
        x: { type: 'time', ticks: { ...ticks, maxTicksLimit: 4, maxRotation: 0 }, grid: { display: false } },
        y: {
          position: 'right',
          display: true,
          border: { display: false },
          grid: { display: true, drawTicks: false, color: themeValue(document, 'line') || undefined },
          ticks: { ...ticks, display: true },
        },
      },
      // Only marks react to the pointer. If lines did, the chart would be drawn twice.
      hover: { mode: 'mark' },
      plugins: {
        // Longer lines are reduced to this number of points. After zooming in, all points are drawn.
        decimation: { enabled: true, algorithm: 'lttb', threshold: 500 },
        value: {
          backgroundColor,
          marker: { enabled: true, color: DATASET_COLORS.main },
          development: { enabled: true },
          onHoverCallback: onHover,
          onBlurCallback: onBlur,
        },
        zoom: { zoom: { wheel: { enabled: false }, drag: { enabled: true }, pinch: { enabled: false }, mode: 'x' } },
        tooltip: {
          enabled: true,
          mode: 'mark',
          padding: 10,
          backgroundColor: themeValue(document, 'semi-light'),
          titleColor: tooltipText,
          bodyColor: tooltipText,
          titleFont: { family, size },
          bodyFont: { family, size },
          caretSize: 0,
          bodySpacing: 5,
          titleSpacing: 5,
          borderColor: 'transparent',
          callbacks: {},
        },
      },
    };
  }

  /** Options for the tooltips of purchases and sales. */
  dynamicOptions(_: unknown, locale: string, period: StockChartPeriod): ChartOptions<'line'> {
    return {
      plugins: {
        tooltip: {
          filter: ({ dataset }) => SHOW_TOOLTIP_FOR_DATASETS.includes(dataset.label ?? ''),
          callbacks: {
            title: ([item]) => {
              const time = (item?.raw as ChartPoint | undefined)?.x;
              // `Intl.DateTimeFormat` throws for an invalid date, so a missing or invalid time
              // gives an empty title instead.
              if (time === undefined || Number.isNaN(new Date(time).getTime())) return '';
              return this.getTimeConfig(time, TOOLTIP_DATES[period] ?? 'day', locale);
            },
            label: ({ dataset, raw }) => {
              const point = raw as ChartPoint;
              const { tooltipLabelAddition } = dataset as unknown as ChartSeries;
              // The text of the series wins over that of the point. A series of trades has none,
              // so a purchase at 3 becomes `3.00 Bought 2`.
              return `${this.formatNumber(point.y, locale)} ${tooltipLabelAddition ?? point.tooltipLabelAddition ?? ''}`;
            },
            labelColor: ({ dataset }) => {
              const { pointBackgroundColor, borderColor = '' } = dataset as unknown as ChartSeries;
              const color = pointBackgroundColor ?? borderColor;
              return { backgroundColor: color, borderColor: color };
            },
          },
        },
      },
    };
  }

  /** Formats a point in time in Danish time. */
  getTimeConfig(time: number, kind: DateKind, locale: string): string {
    const key = `${locale} ${kind}`;
    const format =
      this.dateFormats.get(key) ??
      new Intl.DateTimeFormat(locale, { ...DATE_FORMATS[kind], timeZone: CopenhagenDateFormatter.DK_TZ });
    this.dateFormats.set(key, format);
    return format.format(time);
  }

  /** Returns whether the period has changed since the last call with this key. */
  trackChangesOfPeriods(chart: Chart, key: string): PeriodSpan & { changed: boolean } {
    // Chart.js sorts this list by drawing order, so `index` leads back to the dataset. A hidden
    // main series isn't in it, and both ends are then undefined.
    const series = chart
      .getSortedVisibleDatasetMetas()
      .map(({ index }) => chart.data.datasets[index] as unknown as ChartSeries);
    const { periodStart, periodEnd } = this.findMainSecurity(series);
    // The last span is stored in the chart's options, so charts and keys don't affect each other.
    const spans = chart.options as Record<string, PeriodSpan | undefined>;
    const previous = spans[key];
    // Without an earlier span the first call reports a change. After that, 1 to 2 followed by 1 to
    // 3 counts as one, since a difference at either end is enough.
    const changed = !previous || previous.periodStart !== periodStart || previous.periodEnd !== periodEnd;
    if (changed) spans[key] = { periodStart, periodEnd };
    return { periodStart, periodEnd, changed };
  }

  formatNumber(value: number, locale: string): string {
    return formatValue(value, locale, '1.2-2');
  }
}

/** Formats a value with the same minus sign as amounts. A value that is rounded to 0 has none. */
export function formatValue(value: number, locale: string, digits: string): string {
  const text = formatNumber(value, locale, digits);
  // Looks at the rounded text and not at the value: -0.004 with two decimals leaves just zeros and
  // no sign, while -1 becomes −1.00.
  return text.replace('-', /[1-9]/.test(text) ? '−' : '');
}

/**
 * Leaves out the change in percent, so averages, trades and costs have none.
 */
const toPoint = ({ epochMilli, rate }: Pick<RatePoint, 'epochMilli' | 'rate'>): ChartPoint => ({
  x: epochMilli,
  y: rate,
});
const rootFontSize = (document: Document) => parseFloat(getComputedStyle(document.documentElement).fontSize);
