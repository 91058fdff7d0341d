/*
 * Draws one row of the bar graph: the title and rounded amounts, with the bars below. The computed
 * signals hand the inputs to `CategoryBarChartBuilder`, which decides on lengths, colours and
 * height. Those signals must pass the same flags, or the height would no longer fit the number of
 * bars. Clicks bubble up to the parent, except those on the link for adding a value, which leave
 * through `addButtonClicked`.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { KitFlag, KitIcon } from '@tx-q7700/kit';
import { KitChart } from '@tx-q7700/kit/charts';
import type { ChartData, ChartOptions } from 'chart.js';
import type { WealthCategory } from '../contract';
import type { CategoryAmounts } from '../model';
import { CategoryBarChartBuilder } from './category-bar-chart-builder';

/** Shows the value and the debt of a category as amounts and as bars. */
@Component({
  selector: 'my-finances-chart',
  imports: [AmountPipe, KitChart, KitFlag, KitIcon, TranslatePipe],
  template: `
    @let amounts = data();
    <div class="line">
      <!-- The parent handles clicks on the whole row. This button makes the row accessible by keyboard. -->
      <button type="button" class="name">{{ title() | translate }}</button>
      <span class="amounts">
        @if (isNudged()) {
          <button type="button" class="kit-link" (click)="add($event)">
            {{ 'wealth.my-finances.overview.add-value' | translate }}
          </button>
        } @else if (amounts.value.amount) {
          <span class="kit-amount">{{ amounts.value | amount: { digitsInfo: '1.0-0' } }}</span>
        }
        @if (amounts.debt.amount) {
          <span class="kit-amount debt">{{ amounts.debt | amount: { digitsInfo: '1.0-0' } }}</span>
        }
        @if (amounts.hasError) {
          <kit-flag themeColor="warning">
            <kit-icon name="warning" />{{ 'wealth.my-finances.error.not-available' | translate }}
          </kit-flag>
        }
      </span>
    </div>
    <kit-chart aria-hidden="true" [data]="chartData()" [options]="options()" [height]="height()" />
  `,
  styleUrl: './category-bar-chart.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryBarChartComponent {
  /**
   * Picks the bank's own colours in the builder. A number without an entry there gets the default
   * ones.
   */
  private readonly bankNumber = inject(STATIC_MODULE_PROPS).bankNumber;

  /**
   * The debt is a negative amount. Its sign shows in the text, but the builder drops it for the
   * bar.
   */
  readonly data = input.required<CategoryAmounts>();
  /** The end of the axis, which is the same for all rows. */
  readonly max = input.required<number>();
  /** Translation key. */
  readonly title = input.required<string>();
  /**
   * In milliseconds. With 0 the bars appear at once.
   */
  readonly animationDuration = input(0);
  /** True if the debt is unknown. */
  readonly showDebtWarning = input(false);
  /** Whether to ask for the home or the car that a debt belongs to. */
  readonly showNudging = input(false);
  readonly addButtonClicked = output<WealthCategory>();

  /**
   * Puts the link in place of the value. A vehicle row with value 0 and debt −5 gets it if
   * `showNudging` is set; an account row never does.
   */
  protected readonly isNudged = computed(
    () =>
      CategoryBarChartBuilder.shouldShowRealEstateAddButton(this.data(), this.showNudging()) ||
      CategoryBarChartBuilder.shouldShowVehicleAddButton(this.data(), this.showNudging()),
  );
  protected readonly chartData = computed((): ChartData => {
    const datasets = CategoryBarChartBuilder.createDataset(
      this.max(),
      this.data(),
      this.bankNumber,
      this.showDebtWarning(),
      this.showNudging(),
    );
    // Chart.js needs a label for each bar, so blank ones are made: two for a value of 300,000 with
    // a debt of −100,000. The first dataset exists in every case, because each branch of
    // `createDataset` returns exactly one.
    return { labels: datasets[0]!.data.map(() => ''), datasets } as ChartData;
  });
  protected readonly options = computed(
    () => CategoryBarChartBuilder.getChartOptions(this.max(), this.animationDuration()) as ChartOptions,
  );
  /**
   * 12px for one bar and 28px for two.
   */
  protected readonly height = computed(
    () => `${CategoryBarChartBuilder.calculateBarHeight(this.data(), this.showDebtWarning(), this.showNudging())}px`,
  );

  protected add(event: Event): void {
    // Otherwise the click would also open the card of the category.
    event.stopPropagation();
    this.addButtonClicked.emit(this.data().category);
  }
}
