/*
 * Draws one of two views of a budget: a ratio of income to expenses with both amounts, or a chart
 * of the months. The data comes as streams inside the view model, and the component turns them
 * into signals for the template. It keeps no selection itself: a chosen month goes out as an
 * event, and the month to highlight comes back through the view model.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitRatio } from '@tx-q7700/kit';
import { switchMap } from 'rxjs';
import type { CategoryGroupViewModel } from './category-group.controller';
import { MonthsChartComponent } from './months-chart.component';

/** Compares income with expenses, or shows what remains in each month. */
@Component({
  selector: 'app-category-group-chart',
  imports: [AmountPipe, KitRatio, MonthsChartComponent, TranslatePipe],
  styles: `
    :host {
      display: block;
      container-type: inline-size;
    }
    .total {
      display: grid;
      grid-template-columns: auto auto;
      justify-content: space-between;
      gap: var(--kit-space-xs) var(--kit-space-s);
    }
    .total > p {
      display: contents;
    }
    .total > p:last-child > * {
      text-align: end;
    }
    kit-ratio {
      grid-area: 2 / 1 / 3 / -1;
      margin-top: 0;
    }
    .value {
      grid-row: 3;
    }
    /* With large text, each amount is below its name. */
    @container (max-width: 14rem) {
      .total {
        grid-template-columns: minmax(0, 1fr);
      }
      .total > p:last-child > * {
        text-align: start;
      }
      kit-ratio {
        grid-area: auto;
      }
      .value {
        grid-row: auto;
      }
    }
  `,
  template: `
    @if (isOnMonthlyOverview()) {
      @if (chart(); as chart) {
        <app-chart-months
          [graphData]="chart.data"
          [selectedMonth]="selectedMonth() ?? 0"
          (monthSelected)="selectedMonthChanged.emit($event)"
        />
      }
    } @else if (summary(); as summary) {
      @let income = ensurePositiveNumber(summary.totalIncome.amount);
      @let expense = ensurePositiveNumber(summary.totalExpense.amount);
      <div class="total">
        <kit-ratio [parts]="income || expense ? [income, expense] : []" [max]="income + expense" />
        <p>
          <span>{{ 'micro.budget.category-group.income' | translate }}</span>
          <span class="value kit-amount kit-bold">{{ summary.totalIncome | amount }}</span>
        </p>
        <p>
          <span>{{ 'micro.budget.category-group.expenses' | translate }}</span>
          <span class="value kit-amount kit-bold">{{ summary.totalExpense | amount }}</span>
        </p>
      </div>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryGroupChartComponent {
  /**
   * Holds streams, not values, so new amounts arrive without a new view model.
   */
  readonly viewModel = input.required<CategoryGroupViewModel>();
  /**
   * False shows income and expenses, true shows the months.
   */
  readonly isOnMonthlyOverview = input(false);
  /**
   * Passes on the month that the chart of months reports.
   */
  readonly selectedMonthChanged = output<number>();

  /**
   * The input can't be read yet while the fields are initialised. As an observable it delivers the
   * view model once it is set.
   */
  private readonly viewModel$ = toObservable(this.viewModel);
  /**
   * If another view model is passed in, switchMap leaves the streams of the old one. The signal is
   * undefined until the first summary arrives, and the template shows nothing until then.
   */
  protected readonly summary = toSignal(this.viewModel$.pipe(switchMap(({ categorySummary$ }) => categorySummary$)));
  protected readonly chart = toSignal(this.viewModel$.pipe(switchMap(({ chart$ }) => chart$)));
  protected readonly selectedMonth = toSignal(this.viewModel$.pipe(switchMap(({ selectedMonth$ }) => selectedMonth$)));

  /**
   * Expenses are negative, but the ratio needs lengths. Income of 300 and expenses of -1120 become
   * the parts 300 and 1120 with a maximum of 1420. The amounts in the text keep their sign.
   */
  protected ensurePositiveNumber(value: number): number {
    return Math.abs(value);
  }
}
