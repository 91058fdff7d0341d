/*
 * Builds the Chart.js options for the line chart of wealth over time, and turns dates and amounts
 * into its texts. The caller first gets a date format and a unit for the span of its data, then
 * hands both to `chartOptions`. The callbacks in the returned object come back to this service
 * later, when Chart.js needs the text of a tick or tooltip. `thinOutDates` picks the dates that
 * get a tick before the tick callback runs.
 */
import { formatDate } from '@angular/common';
import { DOCUMENT, inject, Injectable, LOCALE_ID } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { FormatNumberService } from '@tx-q7700/corvelle-sdk';
import { themeValue } from '@tx-q7700/kit';
import type { ChartOptions } from 'chart.js';
import { thinOutDates } from './historical-chart-plugins';
import type { HistoricalPoint } from './historical-lines';

const FORMAT_WITH_NO_DECIMALS = '1.0-0';
const MILLION_SUFFIX_KEY = 'wealth.my-finances.overview.charts.million-suffix';
const TODAY_LABEL_KEY = 'wealth.my-finances.overview.charts.today';
const TOOLTIP_TITLE_DATE_FORMAT = 'd MMM yyyy';
const MS_IN_A_DAY = 86_400_000;
/** From this number of days on, the axis shows months instead of days. */
const NUM_DAYS_FORMAT_SWITCH_LIMIT = 120;
/**
 * Without `mouseout`, the tooltip and the marker line would stay after the pointer has left the
 * chart.
 */
const SUPPORTED_CHART_INTERACTION_EVENTS = ['mousemove', 'mouseout', 'click', 'touchstart', 'touchmove'] as const;

/**
 * Nothing is rounded: 10,368,000,000 ms are exactly 120 days and count as long, 119.9 days do not.
 * `NaN`, the span of an empty history, compares as false and so counts as short.
 */
const isLong = (span: number) => span / MS_IN_A_DAY >= NUM_DAYS_FORMAT_SWITCH_LIMIT;

/** The options of the history chart, and the formats of its dates and amounts. */
@Injectable({ providedIn: 'root' })
export class HistoricalChartOptionsService {
  private readonly document = inject(DOCUMENT);
  private readonly locale = inject(LOCALE_ID);
  private readonly numbers = inject(FormatNumberService);
  private readonly translate = inject(TranslateService);
  /**
   * Must stay below `translate`, because fields are initialised in order. This text and the next
   * are looked up once, when the service is created, so the translations have to be loaded by
   * then.
   */
  private readonly millionSuffix = this.translate.instant(MILLION_SUFFIX_KEY) as string;
  private readonly todayLabel = this.translate.instant(TODAY_LABEL_KEY) as string;

  /** `span` is in milliseconds. */
  getDateFormat(span: number): string {
    return isLong(span) ? 'MMM yyyy' : 'd MMM';
  }

  getDateUnit(span: number): 'day' | 'month' {
    return isLong(span) ? 'month' : 'day';
  }

  formatTickNumber(value: number | string): string {
    return this.numbers.formatMillions(Number(value), FORMAT_WITH_NO_DECIMALS, this.millionSuffix);
  }

  formatDate(date: Date | number, format: string): string {
    // Without `this`, the name means Angular's function. It gets no time zone and so uses local
    // time, which matches the local midnights that `sortByDate` produces for plain dates.
    return formatDate(date, format, this.locale);
  }

  formatDateTick(date: Date | number, isLast: boolean, format: string): string {
    return isLast ? this.todayLabel : this.formatDate(date, format);
  }

  /**
   * `dateFormat` and `unit` should come from the same span, or the labels won't suit the axis.
   * Theme colours are read anew on each call.
   */
  chartOptions(
    animate: boolean,
    legendAtBottom: boolean,
    dateFormat: string,
    unit: 'day' | 'month',
  ): ChartOptions<'line'> {
    const color = (name: string) => themeValue(this.document, name);
    // `raw` is the data object as the chart component built it, so it still has `dateTime` and
    // `sumValue` beside `x` and `y`.
    const pointOf = ({ raw }: { raw: unknown }) => raw as HistoricalPoint;
    const boxes = { usePointStyle: true, boxWidth: 8, boxHeight: 8 };
    // `normalized` promises Chart.js sorted dates without duplicates, which `sortByDate` ensures.
    // The suffix `80` is an alpha value, so the theme colour must be a six-digit hex code.
    // `viaMode` exists because importing the plugins file registers it; the cast is needed as
    // Chart.js's types don't know it. The key `value` under `plugins` must equal the id of
    // `markerPlugin`.
    return {
      events: [...SUPPORTED_CHART_INTERACTION_EVENTS],
      locale: this.locale,
      responsive: true,
      normalized: true,
      // Half transparent.
      backgroundColor: `${color('semi-light')}80`,
      elements: {
        line: { tension: 0, borderWidth: 2 },
        point: { radius: 0, hoverRadius: 0, hoverBorderWidth: 0, hitRadius: 20 },
      },
      scales: {
        x: {
          type: 'time',
          time: { unit },
          grid: { lineWidth: 0 },
          afterBuildTicks: thinOutDates,
          ticks: {
            align: 'inner',
            autoSkip: false,
            source: 'labels',
            // `ticks` is the list already thinned out. Of ten dates with room for four, indexes 0,
            // 3, 6 and 9 are left, so the tick at index 3 is the last and gets the label for
            // today.
            callback: (value, index, ticks) =>
              this.formatDateTick(Number(value), index === ticks.length - 1, dateFormat),
          },
        },
        y: {
          position: 'right',
          ticks: { maxTicksLimit: 11, callback: (value) => this.formatTickNumber(value) },
        },
      },
      interaction: { intersect: false, mode: 'viaMode' as 'index' },
      animation: animate && { duration: 1000, easing: 'easeOutQuart' },
      plugins: {
        ...({ value: { marker: { enabled: true, color: '#353535' } } } as object),
        legend: {
          display: true,
          align: 'start',
          position: legendAtBottom ? 'bottom' : 'top',
          labels: { ...boxes },
          // By default, a click on the legend would hide the line.
          onClick: ({ native }) => native?.stopPropagation(),
        },
        tooltip: {
          enabled: true,
          padding: 10,
          backgroundColor: color('semi-light'),
          titleColor: color('semi-light-contrast'),
          bodyColor: color('semi-light-contrast'),
          caretSize: 0,
          bodySpacing: 5,
          titleSpacing: 5,
          borderColor: 'transparent',
          boxPadding: 4,
          ...boxes,
          callbacks: {
            // The items of one tooltip share a date, so the first one is enough.
            title: ([first]) => (first ? this.formatDate(pointOf(first).dateTime, TOOLTIP_TITLE_DATE_FORMAT) : ''),
            label: (item) => this.numbers.formatNumber(pointOf(item).sumValue, FORMAT_WITH_NO_DECIMALS),
          },
        },
      },
    };
  }
}
