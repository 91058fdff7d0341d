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

/** What the customer owns and owes in a category: a line of text, and a bar for each. */
@Component({
  selector: 'my-finances-chart',
  imports: [AmountPipe, KitChart, KitFlag, KitIcon, TranslatePipe],
  template: `
    @let amounts = data();
    <div class="line">
      <!-- Whatever holds the row listens to it; the button is for the keyboard. -->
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
  private readonly bankNumber = inject(STATIC_MODULE_PROPS).bankNumber;

  readonly data = input.required<CategoryAmounts>();
  /** The end of the axis that all rows share. */
  readonly max = input.required<number>();
  /** Key of the text. */
  readonly title = input.required<string>();
  readonly animationDuration = input(0);
  /** The debt is unknown. */
  readonly showDebtWarning = input(false);
  /** Asks for the home or the car that belongs to a debt. */
  readonly showNudging = input(false);
  readonly addButtonClicked = output<WealthCategory>();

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
    return { labels: datasets[0]!.data.map(() => ''), datasets } as ChartData;
  });
  protected readonly options = computed(
    () => CategoryBarChartBuilder.getChartOptions(this.max(), this.animationDuration()) as ChartOptions,
  );
  protected readonly height = computed(
    () => `${CategoryBarChartBuilder.calculateBarHeight(this.data(), this.showDebtWarning(), this.showNudging())}px`,
  );

  protected add(event: Event): void {
    // The row around the button would open the card of the category.
    event.stopPropagation();
    this.addButtonClicked.emit(this.data().category);
  }
}
