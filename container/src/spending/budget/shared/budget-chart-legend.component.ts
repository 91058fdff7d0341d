/*
 * Draws the legends of budget charts by handing a colour and a name to the legend of the spending
 * charts. The pair component places two of them side by side: the first keeps the default colour
 * for the budget, the second gets the colour of last year's bars.
 */
import { ChangeDetectionStrategy, Component, DOCUMENT, inject, input } from '@angular/core';
import { themeValue } from '@tx-q7700/kit';
import { secondBarColor, SpendingChartLegendComponent } from '../../overview';

/** Explains one colour of a budget's chart. */
@Component({
  selector: 'tmq-budget-chart-legend',
  imports: [SpendingChartLegendComponent],
  template: `<tmq-spending-chart-legend [legendColor]="legendColor()" [legendName]="legendName()" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BudgetChartLegendComponent {
  /**
   * The theme's colour is read once, when the component is created, and holds unless the parent
   * binds another.
   */
  readonly legendColor = input(themeValue(inject(DOCUMENT), 'secondary'));
  readonly legendName = input('defaultLegendName');
}

/** The legend of a chart that compares a budget with the same months of the year before. */
@Component({
  selector: 'tmq-budget-chart-legends',
  imports: [BudgetChartLegendComponent],
  template: `
    <tmq-budget-chart-legend [legendName]="budgetName()" />
    <tmq-budget-chart-legend [legendColor]="lastYearColor" [legendName]="lastYearName()" />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      justify-content: end;
      gap: var(--kit-space-xxs) var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BudgetChartLegendsComponent {
  /**
   * Taken from the same function as the second bars in `BudgetChartComponent`, so that legend and
   * bars match.
   */
  protected readonly lastYearColor = secondBarColor(inject(DOCUMENT));

  readonly budgetName = input.required<string>();
  readonly lastYearName = input.required<string>();
}
