/*
 * Shows the percentage and amount of one year's return above a bar chart for choosing the year.
 * Sorted years set the order of the returns and bar values, so the chart's index can be used in
 * each list. A selected bar is translated to its year and stored, and the index is derived from
 * that year again. With null or empty data the whole section is left out.
 */
import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ColorizeValueDirective, FormatAmountPipe, FormatPercentagePipe } from '../kit';
import type { YearlyReturn } from '../gateway';
import { findYear, YearlyReturnChartComponent } from './yearly-return-chart.component';

/** The return of a holding by year. The latest year is selected first. */
@Component({
  selector: 'cx3-investment-return-chart-section',
  imports: [ColorizeValueDirective, FormatAmountPipe, FormatPercentagePipe, TranslatePipe, YearlyReturnChartComponent],
  template: `
    @if (dataLabels().length > 0) {
      <h3>{{ 'investment.return-chart-section.title' | translate }}</h3>
      <p>
        {{ selectedDataLabel$() }}:
        @if ((selectedTwr$() ?? undefined) !== undefined) {
          <span class="kit-amount" [cx3ColorizeValue]="selectedTwr$()">{{
            selectedTwr$() | formatPercentage
          }}</span>&nbsp;&ngsp;
        }
        <span class="kit-amount">{{ selectedReturnAmount$() | formatAmount: 'showCurrencySuffix' }}</span>
      </p>
      <cx3-investment-return-chart
        [data]="dataValues$()"
        [dataLabels]="dataLabels()"
        [selectedIndex]="selectedIndex$()"
        (selectedIndexChange)="chosenYear$.set(dataLabels()[$event])"
      />
    }
  `,
  styleUrl: '../kit/styles/close-part.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReturnChartSectionComponent {
  readonly data = input<Readonly<Record<string, YearlyReturn>> | null>();

  protected readonly dataLabels = computed(() => Object.keys(this.data() ?? {}).sort());
  /**
   * Must keep the order of `dataLabels`, because the figures below are read by the same index.
   */
  private readonly returns = computed(() => this.dataLabels().map((year) => this.data()![year]!));
  protected readonly dataValues$ = computed(() => this.returns().map(({ amount }) => amount.amount));
  protected readonly chosenYear$ = signal<string | undefined>(undefined);
  /**
   * With 2022, 2023 and 2024 and no choice this is 2, the latest year. A chosen year that
   * disappears from new data also falls back to the latest.
   */
  protected readonly selectedIndex$ = computed(() => findYear(this.dataLabels(), this.chosenYear$()));
  protected readonly selectedDataLabel$ = computed(() => this.dataLabels()[this.selectedIndex$()]);
  /**
   * The index is -1 without years, hence the optional access. The template omits a null or
   * undefined percentage but still shows 0.
   */
  protected readonly selectedTwr$ = computed(() => this.returns()[this.selectedIndex$()]?.percentage);
  protected readonly selectedReturnAmount$ = computed(() => this.returns()[this.selectedIndex$()]?.amount);
}
