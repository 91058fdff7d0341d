/*
 * Puts the average above a projected chart and the legend below it. The parent supplies the chart
 * as content and the numbers and legend texts through `months`, so this component calculates no
 * amounts itself.
 */
import { ChangeDetectionStrategy, Component, DOCUMENT, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard } from '@tx-q7700/kit';
import { BudgetGraphData, ChartLegendComponent, ThemeColor } from '../base';
import { LAST_YEAR_COLOR } from '../group/months-chart.component';
import type { ExpectedMonths } from './expected-months';

/** A card around a chart of months. Shows the monthly average and a legend. */
@Component({
  selector: 'app-expected-months',
  imports: [AmountPipe, ChartLegendComponent, KitCard, TranslatePipe],
  styles: `
    .legends {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: var(--kit-space-xs) var(--kit-space-s);
    }
  `,
  template: `
    <kit-card hasPadding>
      <p class="kit-bold kit-amount">{{ months().chartVM.average | amount }}</p>
      <p class="kit-muted">{{ 'micro.budget.shared.monthly-average' | translate }}</p>
      <ng-content />
      <div class="legends">
        <app-chart-legend [legendName]="months().legends.expected" [legendColor]="expectedColor" />
        <app-chart-legend [legendName]="months().legends.realized" [legendColor]="realizedColor" />
      </div>
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExpectedMonthsComponent {
  private readonly document = inject(DOCUMENT);
  /**
   * Required, because the template reads `chartVM` and `legends` without a check for undefined.
   */
  readonly months = input.required<ExpectedMonths>();
  /**
   * Both colors are looked up once, when the component is created. They are not read again if the
   * theme changes while the card is open.
   */
  protected readonly expectedColor = BudgetGraphData.getThemeColor(this.document, ThemeColor.SECONDARY);
  /**
   * Uses the constant from the chart's own file, so that the color is chosen in one place.
   */
  protected readonly realizedColor = BudgetGraphData.getThemeColor(this.document, LAST_YEAR_COLOR);
}
