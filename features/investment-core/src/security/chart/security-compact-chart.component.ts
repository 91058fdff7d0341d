/*
 * Shows the price of a security with its change, a legend, the chart and a choice of periods, all
 * read from one SecurityChart. Events flow back into that object: hovering replaces the price at
 * the top, leaving brings back the latest one, and another period loads new data. Before the first
 * prices arrive there is a placeholder or, after a failure, a message with a retry. Once prices
 * have been loaded, the chart stays in place and shows later failures itself, including those
 * reported by the parent.
 */
import { AsyncPipe, DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { KitFailed, KitPlaceholder } from '@tx-q7700/kit';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, type Observable } from 'rxjs';
import { ChartComponent, ChartPeriodSelectorComponent } from '../../charts';
import { ColorizeValueDirective, FormatPercentagePipe } from '../../kit';
import type { SecurityDetails } from '../../gateway';
import { LabelsComponent } from './labels.component';
import { QuoteLabelComponent } from './quote-label.component';
import { SecurityChart } from './security-chart';

/** A chart with the price of a security, without settings. */
@Component({
  selector: 'cx3-security-compact-chart',
  imports: [
    AsyncPipe,
    ChartComponent,
    ChartPeriodSelectorComponent,
    ColorizeValueDirective,
    DecimalPipe,
    FormatPercentagePipe,
    KitFailed,
    KitPlaceholder,
    LabelsComponent,
    QuoteLabelComponent,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  template: `
    @if (chart.series(); as series) {
      @let point = chart.mainDatasetHoverPoint();
      <div>
        <h3>{{ chart.securityName$() }}</h3>
        <p class="kit-amount">{{ point.rate | number: '1.2-4' }} {{ chart.securityQuoteCc() }}</p>
        <p class="kit-muted kit-text-sm">
          <cx3-quote-label
            [time]="point.x"
            [isRealTime]="securityDetails().realTimeQuote"
            (realTimeQuoteClicked)="securityRealTimeQuoteClicked.emit()"
          />
        </p>
        <p class="kit-amount" [cx3ColorizeValue]="point.percentage">{{ point.percentage | formatPercentage }}</p>
      </div>
      <cx3-labels [legends]="chart.legends$()" [hoverData]="chart.hoverPoint()" />
      <cx3-chart
        [chartData]="series"
        [period]="chart.chartPeriod$()"
        [isLoadingChartData]="chart.isLoading()"
        [chartError]="chart.hasFailed() || !!(chartError() | async)"
        [options]="options"
        (chartHover)="chart.hover($event)"
        (chartBlur)="chart.leave()"
        (periodChanged)="chart.chartPeriod$.set($event)"
        (retried)="chart.retry()"
      />
      <cx3-chart-period-selector
        [period]="chart.chartPeriod$()"
        [availablePeriods]="chart.availablePeriods()"
        [returns]="chart.returns()"
        (periodChanged)="chart.chartPeriod$.set($event)"
      />
    } @else if (chart.hasFailed()) {
      <kit-failed
        [what]="'investment.securities.chart-section.what' | translate"
        [busy]="chart.isLoading()"
        (retry)="chart.retry()"
      />
    } @else {
      <kit-placeholder shape="chart" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecurityCompactChartComponent {
  /**
   * The signal itself goes to SecurityChart, not its current value. If the parent passes another
   * security or a newer quote time, the chart loads again by itself.
   */
  readonly securityDetails = input.required<SecurityDetails>();
  /** Lets the parent put the chart into its error state. */
  readonly chartError = input<Observable<boolean>>(EMPTY);
  /**
   * Passes on the click from the quote label. The parent decides what happens then.
   */
  readonly securityRealTimeQuoteClicked = output();

  /**
   * Has to be created in a field or the constructor, because SecurityChart calls inject() and
   * takeUntilDestroyed(), which need an injection context. The required input has no value yet at
   * this moment. That works because SecurityChart reads it only in computed signals, which are
   * evaluated later.
   */
  protected readonly chart = new SecurityChart(this.securityDetails);
  /**
   * Lets the customer zoom with two fingers. As a field it stays the same object, so the chart
   * doesn't get new options whenever the template is checked.
   */
  protected readonly options = { plugins: { zoom: { zoom: { pinch: { enabled: true } } } } };
}
