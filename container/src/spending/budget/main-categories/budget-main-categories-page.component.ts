/*
 * Shows a budget's total, chart and main categories, and turns taps into actions or navigation.
 * The callback given to loadFigures requests the consent or the list of budgets where needed, and
 * then the budget itself. Everything shown comes back through signals of the store; only the
 * closed state of the info card is kept here and on the device. When the page is destroyed it
 * reports this to the store, where an effect may reset the chart's view.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, LOCALE_ID, signal } from '@angular/core';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { deviceStorage, formatMonth } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitCard,
  KitEmptyState,
  KitExpandable,
  KitFailed,
  KitIcon,
  KitPage,
  KitPageHeader,
  KitPlaceholder,
  KitSectionHeader,
} from '@tx-q7700/kit';
import {
  CategoryHeaderAmountComponent,
  getConsentStatus,
  getIsLoadingCategorizationConsent,
  getIsOptedInForCategorization,
} from '../../../accounts';
import { CategorizationConsentActions } from '../../../accounts/contract';
import { RoutingFallbackService } from '../../../core';
import {
  BUDGET_ID_PARAMETER,
  BudgetActions,
  BudgetCategoriesActions,
  type BudgetListLine,
  BudgetOverviewActions,
  BudgetOverviewSelectors,
  BudgetSelectors,
} from '../contract';
import { loadFigures } from '../../data';
import { ChartInfoComponent } from '../../overview';
import { BudgetSharedComponentsModule } from '../shared/budget-shared-components.module';
import { SubHeaderTotalComponent } from './sub-header-total.component';

/**
 * Only the presence of this key counts, not its value. Another key would bring the card back for
 * customers who have closed it.
 */
const CLOSED_CARD_KEY = 'budgetUserClosedCard';

/** The page of a budget: the sum of its twelve months or single months, and its main categories. */
@Component({
  selector: 'tmq-budget-main-categories-page',
  imports: [
    BudgetSharedComponentsModule,
    CategoryHeaderAmountComponent,
    ChartInfoComponent,
    KitButton,
    KitCard,
    KitEmptyState,
    KitExpandable,
    KitFailed,
    KitIcon,
    KitPage,
    KitPageHeader,
    KitPlaceholder,
    KitSectionHeader,
    RouterLink,
    SubHeaderTotalComponent,
    TranslatePipe,
  ],
  templateUrl: './budget-main-categories-page.component.html',
  styles: `
    .about {
      padding: 0 var(--kit-inset) var(--kit-space-s);
    }
    .hint {
      display: flex;
      align-items: start;
      justify-content: space-between;
      gap: var(--kit-space-s);
    }
    .hint button {
      margin: -10px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BudgetMainCategoriesPageComponent {
  private readonly locale = inject(LOCALE_ID);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly store = inject(Store);

  protected readonly consentSettings = `${inject(RoutingFallbackService).fallbackBase}/settings/profile/permissions/categorization-consent`;

  private readonly consent = this.store.selectSignal(getConsentStatus);
  private readonly isReadingConsent = this.store.selectSignal(getIsLoadingCategorizationConsent);
  private readonly isLoadingBudget = this.store.selectSignal(BudgetSelectors.selectIsLoadingBudget);
  /**
   * Used only to find out whether the list with the budget's name is already there.
   */
  private readonly budgets = this.store.selectSignal(BudgetOverviewSelectors.selectBudgets);
  private readonly selectedBudgetMonth = this.store.selectSignal(BudgetSelectors.selectSelectedBudgetMonth);
  protected readonly isOptedIn = this.store.selectSignal(getIsOptedInForCategorization);
  protected readonly name = this.store.selectSignal(BudgetSelectors.selectName);
  protected readonly overview = this.store.selectSignal(BudgetSelectors.selectParentCategoryOverview);
  /**
   * Creates the selector for this locale once, so its memoized result lasts as long as the page.
   */
  protected readonly graphData = this.store.selectSignal(BudgetSelectors.selectBudgetGraphData(this.locale));
  protected readonly selectedMonth = this.store.selectSignal(BudgetSelectors.selectSelectedMonth);
  protected readonly isOnMonthlyOverview = this.store.selectSignal(BudgetSelectors.selectIsOnMonthlyOverViewChart);

  protected readonly figures = loadFigures(() => {
    // Read inside the callback, so each run takes the id that the route has at that time.
    const budgetId = Number(this.route.snapshot.params[BUDGET_ID_PARAMETER]);
    // The name of the budget is in the list of budgets. That list is loaded after the consent, or here if the consent
    // is known.
    if (!this.consent()) this.store.dispatch(CategorizationConsentActions.loadCategorizationConsentRequest());
    else if (!this.budgets().some(({ id }) => id === budgetId))
      this.store.dispatch(BudgetOverviewActions.loadBudgetOverviewRequest());
    // Runs in all cases: consent unknown, budget missing from the list, or budget already listed.
    this.store.dispatch(BudgetActions.initialize({ budgetId }));
  });
  /**
   * The budget and the consent count as loading only while they have no value yet. A reload with
   * an overview present therefore doesn't replace the page with placeholders.
   */
  protected readonly isLoading = computed(
    () =>
      this.figures.names() === 'loading' ||
      (this.isLoadingBudget() && !this.overview()) ||
      (this.isReadingConsent() && !this.consent()),
  );
  /**
   * Also true while the overview simply hasn't arrived, so it means a failure only once isLoading
   * is false.
   */
  protected readonly hasFailed = computed(() => this.figures.names() === 'missing' || !this.overview());
  /**
   * A part without categories is dropped, so no heading stands above an empty list. Before the
   * overview arrives, both parts are empty and the result is an empty list.
   */
  protected readonly parts = computed(() =>
    [
      {
        title: 'micro.transactions.budget.main-categories.income',
        categories: this.overview()?.parentIncomeCategories ?? [],
      },
      {
        title: 'micro.transactions.budget.main-categories.expenses',
        categories: this.overview()?.parentExpensesCategories ?? [],
      },
    ].filter(({ categories }) => categories.length > 0),
  );
  /**
   * Looks at every list in the overview, not only the two in parts, so a filled list that parts
   * leaves out counts as well. Values that aren't arrays are skipped.
   */
  protected readonly hasCategories = computed(() =>
    Object.values(this.overview() ?? {}).some((part) => Array.isArray(part) && part.length > 0),
  );
  /**
   * Storage is read once, when the page is created. The signal then carries the state, because a
   * later write to storage wouldn't update the view.
   */
  protected readonly showsInfoCard = signal(deviceStorage.getItem(CLOSED_CARD_KEY) === null);
  /**
   * Undefined as long as the selected month has no date.
   */
  protected readonly month = computed(() => {
    const { amount, date } = this.selectedBudgetMonth();
    return date && { amount, name: formatMonth(date, this.locale) };
  });

  constructor() {
    // Registered on destruction, so it covers every way of leaving, including the step to a main
    // category's own page.
    inject(DestroyRef).onDestroy(() => this.store.dispatch(BudgetActions.leftBudgetMainArea()));
  }

  protected showActionSheet(): void {
    this.store.dispatch(BudgetOverviewActions.showBudgetOptions());
  }

  protected onChartMonthSelected(month: number): void {
    this.store.dispatch(BudgetActions.monthSelected({ month }));
  }

  /**
   * Takes the wanted state instead of flipping the current one, so a repeated call with the same
   * value asks for the same view.
   */
  protected toggleOverview(isOnMonthlyOverviewChart: boolean): void {
    this.store.dispatch(BudgetActions.toggleOverViewChanged({ isOnMonthlyOverviewChart }));
  }

  /**
   * Goes straight to the main category's page; that page reads the id from the route, so nothing
   * is dispatched.
   */
  protected onSelectedBudgetParentCategory({ id }: BudgetListLine): void {
    void this.router.navigate([id], { relativeTo: this.route, queryParamsHandling: 'preserve' });
  }

  /**
   * The selection is dispatched first, because the second action makes an effect navigate. That
   * effect looks up the parent category, which the address of the transactions needs.
   */
  protected onSelectedBudgetCategory(categoryItem: BudgetListLine): void {
    this.store.dispatch(BudgetCategoriesActions.selectCategory({ subCategoryId: categoryItem.id }));
    this.store.dispatch(BudgetActions.navigateToTransactions({ categoryItem }));
  }

  /** The card is never shown again on this device. */
  protected closeCard(): void {
    // Storage keeps the card closed on later visits, and the signal below hides it now.
    deviceStorage.setItem(CLOSED_CARD_KEY, 'true');
    this.showsInfoCard.set(false);
  }
}
