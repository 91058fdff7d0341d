import { ChangeDetectionStrategy, Component, computed, inject, LOCALE_ID } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { FormatNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitEmptyState, KitFailed, KitPage, KitPageHeader, KitPlaceholder } from '@tx-q7700/kit';
import type { MonthValue } from '../../data/contract';
import {
  SpendingOverviewMainCategoriesActions as Actions,
  SpendingOverviewMainCategoriesSelectors as Selectors,
} from '../../overview-data/contract';
import { formatPeriod } from '../period';
import { SpendingOverviewCommonModule } from '../spending-overview.modules';

/** What the customer has spent in a month or a year, and on what. */
@Component({
  selector: 'tmq-spending-main-categories-page',
  imports: [
    FormatNumberPipe,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitPage,
    KitPageHeader,
    KitPlaceholder,
    SpendingOverviewCommonModule,
    TranslatePipe,
  ],
  templateUrl: './spending-main-categories-page.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpendingMainCategoriesPageComponent {
  private readonly locale = inject(LOCALE_ID);
  private readonly store = inject(Store);

  protected readonly key = 'micro.transactions.spending-overview.';
  protected readonly categories = this.store.selectSignal(Selectors.getMainCategories);
  protected readonly monthlyChart = this.store.selectSignal(Selectors.getMonthlyChartData);
  protected readonly yearlyChart = this.store.selectSignal(Selectors.getYearlyChartData);
  protected readonly isOnMonthlyOverview = this.store.selectSignal(Selectors.getIsOnMonthlyOverview);
  protected readonly selectedMonth = this.store.selectSignal(Selectors.getSelectedMonth);
  protected readonly selectedYear = this.store.selectSignal(Selectors.getSelectedYear);
  private readonly currentTotal = this.store.selectSignal(Selectors.getCurrentTotalAmount);
  private readonly hasLoadedChart = this.store.selectSignal(Selectors.getHasLoadedCurrentChart);
  protected readonly difference = this.store.selectSignal(Selectors.getDifferenceFromLastYear);
  protected readonly isLoading = this.store.selectSignal(Selectors.getIsLoadingSpendingOverview);
  protected readonly isLoadingCategories = this.store.selectSignal(Selectors.getIsLoadingSpendingCategories);
  protected readonly chartError = this.store.selectSignal(Selectors.getChartError);
  protected readonly categoriesError = this.store.selectSignal(Selectors.getSpendingCategoriesError);

  protected readonly hasCharts = computed(
    () => !!this.yearlyChart()?.categories.length || !!this.monthlyChart().months?.length,
  );
  /** Of the other chart nothing is known before it has come. */
  protected readonly total = computed(() => (this.hasLoadedChart() ? this.currentTotal() : undefined));
  protected readonly period = computed(() =>
    formatPeriod(
      {
        isOnMonthlyOverview: this.isOnMonthlyOverview(),
        selectedMonth: this.selectedMonth(),
        selectedYear: this.selectedYear(),
      },
      this.locale,
    ),
  );

  protected load(): void {
    this.store.dispatch(Actions.loadChartData());
    this.store.dispatch(Actions.loadSpendingCategoriesRequest());
  }

  protected onYearSelected(year: number): void {
    this.store.dispatch(Actions.yearlyChartClicked({ year }));
  }

  protected onMonthSelected(selectedMonth: MonthValue): void {
    this.store.dispatch(Actions.monthlyChartClicked({ selectedMonth }));
  }

  protected onToggleOverview(): void {
    this.store.dispatch(Actions.toggleOverviewChartClicked());
  }

  protected onCategorySelected(categoryId: string): void {
    this.store.dispatch(Actions.categoryClicked({ categoryId }));
  }
}
