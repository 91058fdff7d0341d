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

/** The price of a security or an index, now and over a period, with what the customer compares it with. */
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
  /** The price that the customer points at, and the latest one when he no longer does. */
  readonly mainDatasetHoverPointChange = output<QuotePoint>();

  protected readonly chart = new SecurityChart(this.securityDetails);
  /** Empty until the prices have come. */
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
    // Nobody holds an index.
    const controls = marketIndex ? { buySell: false, aac: false } : undefined;
    const values = { securityId, ...this.chart.settings() };
    this.modals.showModal<SecurityChartSettings>('SECURITY_CHART_SETTINGS', {
      modalConfig: { componentProps: { values, controls, securityType } },
      onCloseCallback: (result) => {
        if (!result) return;
        const { compareSecurities, selectedCustodyAccount, selectedAacCustodyAccount } = result;
        this.chart.settings.set({ compareSecurities, selectedCustodyAccount, selectedAacCustodyAccount });
      },
    });
  }

  /** The figures keep up with the finger. */
  private follow(move: () => void): void {
    const former = this.chart.mainDatasetHoverPoint();
    move();
    const point = this.chart.mainDatasetHoverPoint();
    if (point !== former) this.mainDatasetHoverPointChange.emit(point);
    this.changeDetector.detectChanges();
  }
}
