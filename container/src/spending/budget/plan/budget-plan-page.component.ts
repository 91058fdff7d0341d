/*
 * Shows the plan of one category of one budget, with a chart, a list of months, the calculation
 * basis and a switch that includes the category. The two ids come from the route and are put into
 * the store, whose selectors then supply what the page shows. The customer's changes leave as
 * actions and come back through the same selectors, so the page keeps no copy of the plan. The
 * plan stays hidden until the category names are known.
 */
import { ChangeDetectionStrategy, Component, computed, inject, LOCALE_ID } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonToggle } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, AmountService, formatMonth } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitCard,
  KitExpandable,
  KitFailed,
  KitItem,
  KitKeyValues,
  KitPage,
  KitPageHeader,
  KitPlaceholder,
  KitSectionHeader,
} from '@tx-q7700/kit';
import { CategoryAvatarHeaderComponent } from '../../../accounts';
import { CATEGORY_ID_PARAMETER } from '../../../accounts/contract';
import { loadFigures } from '../../data';
import {
  BUDGET_ID_PARAMETER,
  BudgetActions,
  BudgetCalculationBasis,
  BudgetCategoriesActions,
  type BudgetMonthItem,
  BudgetPlanActions,
  BudgetPlanSelectors,
  BudgetSelectors,
} from '../contract';
import { BudgetSharedComponentsModule } from '../shared/budget-shared-components.module';
import { BASIS_TEXTS } from './budget-plan-calculation-basis.component';

/**
 * Shows what the budget plans for a category in each month, and how that is calculated. The customer can change both.
 */
@Component({
  selector: 'tmq-budget-plan-page',
  imports: [
    AmountPipe,
    BudgetSharedComponentsModule,
    CategoryAvatarHeaderComponent,
    IonToggle,
    KitButton,
    KitCard,
    KitExpandable,
    KitFailed,
    KitItem,
    KitKeyValues,
    KitPage,
    KitPageHeader,
    KitPlaceholder,
    KitSectionHeader,
    TranslatePipe,
  ],
  templateUrl: './budget-plan-page.component.html',
  styles: `
    section > p {
      margin-top: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BudgetPlanPageComponent {
  private readonly amounts = inject(AmountService);
  private readonly locale = inject(LOCALE_ID);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly store = inject(Store);

  protected readonly basisTexts = BASIS_TEXTS;
  protected readonly manual = BudgetCalculationBasis.MANUAL;
  /**
   * Read once from the snapshot when the page is created. `route` must be declared above, because
   * fields are initialized in order.
   */
  private readonly params = this.route.snapshot.params;

  /**
   * Route parameters are strings, but the selectors compare ids with `===`, so "12" must become 12
   * to find its category. Both the category and the budget have to be set, because the selected
   * category is looked up in the active budget.
   */
  protected readonly figures = loadFigures(() => {
    this.store.dispatch(
      BudgetCategoriesActions.selectCategory({ subCategoryId: Number(this.params[CATEGORY_ID_PARAMETER]) }),
    );
    this.store.dispatch(BudgetActions.initialize({ budgetId: Number(this.params[BUDGET_ID_PARAMETER]) }));
  });
  private readonly budget = this.store.selectSignal(BudgetSelectors.selectActiveBudget);
  protected readonly isLoadingBudget = this.store.selectSignal(BudgetSelectors.selectIsLoadingBudget);
  private readonly selectedPlan = this.store.selectSignal(BudgetPlanSelectors.selectBudgetPlanVM);
  /**
   * Undefined until the categories are loaded: if it were unknown that a category is income, its amounts would get the
   * wrong sign.
   */
  protected readonly plan = computed(() => (this.figures.names() === 'known' ? this.selectedPlan() : undefined));
  /**
   * The selector is built once for the locale. Building it anew on each read would lose its
   * memoized chart data.
   */
  protected readonly graphData = this.store.selectSignal(BudgetPlanSelectors.selectBudgetGraphData(this.locale));
  protected readonly selectedMonth = this.store.selectSignal(BudgetPlanSelectors.selectedSelectedMonth);

  /** The selected month; undefined for all twelve. */
  protected readonly month = computed(() => {
    // `plan.date` stands for the selected month only if one is selected; otherwise it is the
    // present date, which must not appear as a title.
    const plan = this.plan();
    return plan && this.selectedMonth() !== null ? formatMonth(plan.date, this.locale) : undefined;
  });
  /**
   * Lists the months of the whole plan, whichever month is selected in the chart, and is empty
   * while there is no plan.
   */
  protected readonly months = computed(() =>
    (this.plan()?.budgetItems ?? []).map((item) => ({
      key: this.nameOf(item),
      values: [this.amounts.formatAmount(item.budgetValue)],
    })),
  );

  protected onMonthSelected(month: number): void {
    this.store.dispatch(BudgetPlanActions.chartMonthSelected({ month }));
  }

  /**
   * Needs a loaded plan and an active budget, as the non-null assertions tell, so it may be called
   * only while the plan is shown.
   */
  protected showCalculationBasis(): void {
    const { calculationBasis, categoryId } = this.plan()!;
    const budgetId = this.budget()!.id;
    this.store.dispatch(BudgetPlanActions.showCalculationBasis({ calculationBasis, budgetId, categoryId }));
  }

  /**
   * `selectedIndex` is a position in the plan's `budgetItems`, not the number of a month. `months`
   * keeps the same order, so a position there can be used directly.
   */
  protected editMonth(selectedIndex: number): void {
    this.store.dispatch(BudgetPlanActions.budgetItemSelected({ selectedIndex }));
  }

  protected showTransactions(): void {
    void this.router.navigate(['transactions'], { relativeTo: this.route });
  }

  /** The switch also emits when the store sets it, for example after the bank has refused a change. */
  protected onIncludedChanged(isIncluded: boolean): void {
    // Comparing with the store ends the loop. If a refused change sets the plan back to included,
    // the switch emits true, which equals `plan.isIncluded`, and no new request is sent.
    const plan = this.plan();
    if (!plan || isIncluded === plan.isIncluded) return;
    const { categoryId } = plan;
    this.store.dispatch(
      BudgetPlanActions.categoryIncludedChanged({ budgetId: this.budget()!.id, categoryId, isIncluded }),
    );
  }

  private nameOf({ year, month }: BudgetMonthItem): string {
    return formatMonth(new Date(year, month - 1), this.locale);
  }
}
