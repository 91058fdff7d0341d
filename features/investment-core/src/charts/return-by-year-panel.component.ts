/*
 * Shows one year's return amount above a bar chart in which another year can be picked. The input
 * becomes sorted years, and entries and bar values follow in that same order, so one index fits
 * them all. A selected bar sends its index back, which is stored as a year and looked up again
 * when the data change. Without data the index is -1, no entry is found and the template stays
 * empty.
 */
import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { InvestmentReturnComponent } from '../kit';
import type { ReturnsByYear } from '../gateway';
import { findYear, YearlyReturnChartComponent } from './yearly-return-chart.component';

/** The return of each year as an amount, without a percentage. */
@Component({
  selector: 'cx3-investment-return-by-year-panel',
  imports: [InvestmentReturnComponent, TranslatePipe, YearlyReturnChartComponent],
  template: `
    @if (selectedEntry(); as entry) {
      <div>
        <h3>
          {{ isThisYearSelected() ? ('investment.return-chart-section.current-year' | translate) : entry.year }}
        </h3>
        <cx3-investment-return [amount]="entry.amount.amount" />
      </div>
      <cx3-investment-return-chart
        [data]="returnAmountValues()"
        [dataLabels]="dataLabels()"
        [selectedIndex]="selectedIndex()"
        (selectedIndexChange)="chosenYear.set(dataLabels()[$event])"
      />
    }
  `,
  styleUrl: '../kit/styles/close-part.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReturnByYearPanelComponent {
  readonly data = input<Readonly<ReturnsByYear> | null>();

  protected readonly dataLabels = computed(() => Object.keys(this.data() ?? {}).sort());
  /**
   * The assertions hold because the years are the keys of the same `data` value.
   */
  private readonly entries = computed(() => this.dataLabels().map((year) => ({ year, amount: this.data()![year]! })));
  protected readonly returnAmountValues = computed(() => this.entries().map(({ amount }) => amount.amount));
  /**
   * Kept as a year because positions shift: if 2021 is added to 2022–2024, a chosen 2023 moves
   * from index 1 to 2 and stays selected.
   */
  protected readonly chosenYear = signal<string | undefined>(undefined);
  protected readonly selectedIndex = computed(() => findYear(this.dataLabels(), this.chosenYear()));
  protected readonly selectedEntry = computed(() => this.entries()[this.selectedIndex()]);
  /**
   * Compares strings, since the years are object keys.
   */
  protected readonly isThisYearSelected = computed(
    () => this.selectedEntry()?.year === String(new Date().getFullYear()),
  );
}
