import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { FormatNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitEmptyState, KitFailed, KitPage, KitPageHeader, KitPlaceholder } from '@tx-q7700/kit';
import { loadFigures } from '../../data';
import {
  SpendingOverviewMainCategoriesActions as Actions,
  SpendingOverviewMainCategoriesSelectors as Selectors,
} from '../contract';
import { createPeriod } from '../period';
import { SpendingOverviewCommonModule } from '../spending-overview.modules';

/** Shows what the customer has spent in a month or a year, by main category. */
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
  // As high as the chart that replaces the placeholder.
  styles: `
    .coming {
      min-height: 20.75rem;
    }
    .kit-two > :first-child {
      flex: 1 1 min(100%, 20rem);
    }
    .kit-two > :empty {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpendingMainCategoriesPageComponent {
  private readonly store = inject(Store);

  protected readonly period = createPeriod(Actions, Selectors);
  protected readonly categories = this.store.selectSignal(Selectors.getMainCategories);
  protected readonly monthlyChart = this.store.selectSignal(Selectors.getMonthlyChartData);
  protected readonly yearlyChart = this.store.selectSignal(Selectors.getYearlyChartData);
  private readonly currentTotal = this.store.selectSignal(Selectors.getCurrentTotalAmount);
  protected readonly hasLoadedChart = this.store.selectSignal(Selectors.getHasLoadedCurrentChart);
  private readonly hasLoadedCategories = this.store.selectSignal(Selectors.getHasLoadedCategories);
  private readonly isLoadingOverview = this.store.selectSignal(Selectors.getIsLoadingSpendingOverview);
  protected readonly isReadingCategories = this.store.selectSignal(Selectors.getIsLoadingSpendingCategories);
  protected readonly chartError = this.store.selectSignal(Selectors.getChartError);
  private readonly categoriesError = this.store.selectSignal(Selectors.getSpendingCategoriesError);

  protected readonly figures = loadFigures(() => this.store.dispatch(Actions.initialize()));
  protected readonly isLoadingChart = computed(() => this.isLoadingOverview() && !this.hasLoadedChart());
  protected readonly isLoadingCategories = computed(
    () => this.figures.names() === 'loading' || (this.isReadingCategories() && !this.hasLoadedCategories()),
  );
  protected readonly areCategoriesKnown = computed(
    () => this.figures.names() === 'known' && this.hasLoadedCategories(),
  );
  protected readonly haveCategoriesFailed = computed(
    () => this.figures.names() === 'missing' || !!this.categoriesError(),
  );
  protected readonly hasCharts = computed(
    () => !!this.yearlyChart()?.categories.length || !!this.monthlyChart().months?.length,
  );
  /** Undefined until the chart is loaded. */
  protected readonly total = computed(() => (this.hasLoadedChart() ? this.currentTotal() : undefined));

  protected onCategorySelected(categoryId: string): void {
    this.store.dispatch(Actions.categoryClicked({ categoryId }));
  }
}
