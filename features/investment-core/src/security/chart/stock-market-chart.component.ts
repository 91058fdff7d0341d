/*
 * Shows the price chart of one security or index and lets the customer pick points, change the
 * period and open the settings. The state lives in a SecurityChart built from the security input,
 * and this component passes gestures, the period and the settings on to it. Touching a point and
 * leaving the chart share one path, which compares the main point before and after, emits it if it
 * differs and renders at once. New settings come back from a modal through a callback.
 */
import { DecimalPipe, NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, ChangeDetectorRef, Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitFailed } from '@tx-q7700/kit';
import { ChartComponent, ChartPeriodSelectorComponent, type HoveredPoint } from '../../charts';
import { InvestmentModalsService } from '../../shell';
import { ColorizeValueDirective, FormatPercentagePipe, InvestmentTimeOrDatePipe, VisibleDirective } from '../../kit';
import { type SecurityDetails, StockChartPeriod } from '../../gateway';
import { ChartHeaderComponent } from './chart-header.component';
import { QuoteLabelComponent } from './quote-label.component';
import { type QuotePoint, SecurityChart, type SecurityChartSettings } from './security-chart';

/** A chart with the price of a security or an index. The customer can compare it with others. */
@Component({
  selector: 'cx3-investment-stock-market-chart',
  imports: [
    ChartComponent,
    ChartHeaderComponent,
    ChartPeriodSelectorComponent,
    ColorizeValueDirective,
    DecimalPipe,
    FormatPercentagePipe,
    InvestmentTimeOrDatePipe,
    KitCard,
    KitFailed,
    NgTemplateOutlet,
    QuoteLabelComponent,
    TranslatePipe,
    VisibleDirective,
  ],
  templateUrl: './stock-market-chart.component.html',
  styleUrl: './stock-market-chart.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StockMarketChartComponent {
  private readonly changeDetector = inject(ChangeDetectorRef);
  private readonly modals = inject(InvestmentModalsService);

  readonly securityDetails = input.required<SecurityDetails>();
  readonly securityRealTimeQuoteClicked = output();
  /** Emits the selected price, or the latest one if no point is selected any more. */
  readonly mainDatasetHoverPointChange = output<QuotePoint>();

  /**
   * Hands over the input signal itself, not its value: a required input has no value yet while the
   * fields are initialised, and reading it here would throw.
   */
  protected readonly chart = new SecurityChart(this.securityDetails);
  /** Empty until the prices have been loaded. */
  readonly securityName = this.chart.securityName$;
  protected readonly oneDay = StockChartPeriod.OneDay;

  protected hover(points: readonly HoveredPoint[]): void {
    this.follow(() => this.chart.hover(points));
  }

  protected leave(): void {
    this.follow(() => this.chart.leave());
  }

  protected onChartPeriodChange(period: StockChartPeriod): void {
    this.chart.chartPeriod$.set(period);
  }

  protected openSettings(): void {
    const { id: securityId, type: securityType, marketIndex } = this.securityDetails();
    // For an index there are no purchases or sales to show.
    const controls = marketIndex ? { buySell: false, aac: false } : undefined;
    const values = { securityId, ...this.chart.settings() };
    this.modals.showModal<SecurityChartSettings>('SECURITY_CHART_SETTINGS', {
      modalConfig: { componentProps: { values, controls, securityType } },
      onCloseCallback: (result) => {
        // Closing the modal without a result keeps the present settings.
        if (!result) return;
        const { compareSecurities, selectedCustodyAccount, selectedAacCustodyAccount } = result;
        // Picks the three fields by name, so that anything else in the result stays out of the
        // chart's settings.
        this.chart.settings.set({ compareSecurities, selectedCustodyAccount, selectedAacCustodyAccount });
      },
    });
  }

  /** Updates the figures at once, so that they follow the finger. */
  private follow(move: () => void): void {
    // Has to be read before the move, which may replace the point. The comparison is by identity:
    // staying on the same point object emits nothing, while a new object counts as a change even
    // if its figures are equal.
    const previous = this.chart.mainDatasetHoverPoint();
    move();
    const point = this.chart.mainDatasetHoverPoint();
    if (point !== previous) this.mainDatasetHoverPointChange.emit(point);
    // Comes after the emit, so a parent's handler has already run when this view is rendered.
    this.changeDetector.detectChanges();
  }
}
