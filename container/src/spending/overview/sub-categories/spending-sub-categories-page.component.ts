import { ChangeDetectionStrategy, Component, computed, inject, type Signal } from '@angular/core';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { FormatNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitEmptyState, KitFailed, KitPage, KitPageHeader, KitPlaceholder } from '@tx-q7700/kit';
import {
  CategoryListHeaderComponent,
  getConsentStatus,
  getIsLoadingCategorizationConsent,
  getIsOptedInForCategorization,
} from '../../../accounts';
import { CATEGORY_ID_PARAMETER, CategorizationConsentActions, type Category } from '../../../accounts/contract';
import { RoutingFallbackService } from '../../../core';
import type { SpendingSubCategory } from '../../data/contract';
import { loadFigures } from '../../data';
import {
  SpendingOverviewMainCategoriesSelectors,
  SpendingOverviewSubCategoriesActions as Actions,
  SpendingOverviewSubCategoriesSelectors as Selectors,
} from '../contract';
import { dispatchOnPageEnd } from '../page-end';
import { createPeriod } from '../period';
import { SpendingOverviewCommonModule } from '../spending-overview.modules';

/** Shows what the customer has spent on a main category, by sub-category. */
@Component({
  selector: 'tmq-spending-sub-categories-page',
  imports: [
    CategoryListHeaderComponent,
    FormatNumberPipe,
    KitButton,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitPage,
    KitPageHeader,
    KitPlaceholder,
    RouterLink,
    SpendingOverviewCommonModule,
    TranslatePipe,
  ],
  templateUrl: './spending-sub-categories-page.component.html',
  styles: `
    section {
      display: grid;
      gap: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpendingSubCategoriesPageComponent {
  private readonly params = inject(ActivatedRoute).snapshot.params;
  private readonly store = inject(Store);

  protected readonly period = createPeriod(Actions, Selectors);
  protected readonly consentSettings = `${inject(RoutingFallbackService).fallbackBase}/settings/profile/permissions/categorization-consent`;

  private readonly consent = this.store.selectSignal(getConsentStatus);
  protected readonly isOptedIn = this.store.selectSignal(getIsOptedInForCategorization);
  private readonly isReadingConsent = this.store.selectSignal(getIsLoadingCategorizationConsent);
  protected readonly category: Signal<Category | undefined> = this.store.selectSignal(Selectors.getSelectedCategory);
  protected readonly subCategories = this.store.selectSignal(Selectors.getSpendingSubCategories);
  protected readonly monthlyChart = this.store.selectSignal(Selectors.getMonthlyChartData);
  protected readonly yearlyChart = this.store.selectSignal(Selectors.getYearlyChartData);
  protected readonly total = this.store.selectSignal(Selectors.getCurrentTotalAmount);
  private readonly isLoadingChart = this.store.selectSignal(Selectors.getIsLoadingChartData);
  protected readonly hasLoadedChart = this.store.selectSignal(Selectors.getHasLoadedCurrentChart);
  private readonly hasLoadedCategories = this.store.selectSignal(Selectors.getHasLoadedCategories);
  protected readonly isReadingCategories = this.store.selectSignal(
    SpendingOverviewMainCategoriesSelectors.getIsLoadingSpendingCategories,
  );
  protected readonly chartError = this.store.selectSignal(Selectors.getChartError);
  private readonly categoriesError = this.store.selectSignal(
    SpendingOverviewMainCategoriesSelectors.getSpendingCategoriesError,
  );

  protected readonly figures = loadFigures(() => {
    // If the names of the categories aren't loaded yet, the consent is loaded together with them.
    if (this.figures.names() === 'known' && !this.isOptedIn())
      this.store.dispatch(CategorizationConsentActions.loadCategorizationConsentRequest());
    this.store.dispatch(Actions.initialize({ mainCategoryId: this.params[CATEGORY_ID_PARAMETER] }));
  });
  protected readonly isLoading = computed(() => this.isLoadingChart() || (this.isReadingConsent() && !this.consent()));
  protected readonly isLoadingCategories = computed(
    () => this.figures.names() === 'loading' || (this.isReadingCategories() && !this.hasLoadedCategories()),
  );
  protected readonly areCategoriesKnown = computed(
    () => this.figures.names() === 'known' && this.hasLoadedCategories() && !!this.subCategories(),
  );
  protected readonly haveCategoriesFailed = computed(
    () => this.figures.names() === 'missing' || !!this.categoriesError() || !this.subCategories(),
  );

  constructor() {
    dispatchOnPageEnd('/spending/overview/category/', Actions.pageDestroyed());
  }

  protected onCategorySelected(categoryId: string): void {
    this.store.dispatch(Actions.categoryClicked({ categoryId }));
  }

  protected isUncertain({ transactions = [] }: SpendingSubCategory): boolean {
    return transactions.some(({ category }) => category?.isUncertain);
  }
}
