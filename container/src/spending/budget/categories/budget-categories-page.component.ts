/*
 * Shows one main category of a budget from signals of the store, and sends the customer's choices
 * back as actions. The callback given to loadFigures requests the budget named in the route; the
 * selectors then supply the lists, the chart and the selected month. Choosing a month changes
 * nothing here directly: the new selection returns through the store.
 */
import { ChangeDetectionStrategy, Component, computed, inject, LOCALE_ID } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, formatMonth } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitExpandable, KitFailed, KitPage, KitPageHeader, KitPlaceholder } from '@tx-q7700/kit';
import { CategoryAvatarHeaderComponent } from '../../../accounts';
import {
  BUDGET_ID_PARAMETER,
  BudgetActions,
  BudgetCategoriesActions,
  BudgetCategoriesSelectors,
  type BudgetCategoryLine,
  BudgetSelectors,
} from '../contract';
import { loadFigures } from '../../data';
import { BudgetSharedComponentsModule } from '../shared/budget-shared-components.module';
import { BudgetCategoryItemComponent } from './budget-category-item.component';

/** Shows what the budget plans for a main category and for each of its sub-categories. */
@Component({
  selector: 'tmq-budget-categories-page',
  imports: [
    AmountPipe,
    BudgetCategoryItemComponent,
    BudgetSharedComponentsModule,
    CategoryAvatarHeaderComponent,
    KitCard,
    KitExpandable,
    KitFailed,
    KitPage,
    KitPageHeader,
    KitPlaceholder,
    TranslatePipe,
  ],
  templateUrl: './budget-categories-page.component.html',
  styles: `
    .about {
      padding: 0 var(--kit-inset) var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BudgetCategoriesPageComponent {
  private readonly locale = inject(LOCALE_ID);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly store = inject(Store);

  /**
   * Read once from the snapshot, so a later change of the parameter doesn't reach an instance that
   * already exists.
   */
  private readonly budgetId = Number(this.route.snapshot.params[BUDGET_ID_PARAMETER]);
  private readonly isLoadingBudget = this.store.selectSignal(BudgetSelectors.selectIsLoadingBudget);
  protected readonly overview = this.store.selectSignal(BudgetCategoriesSelectors.selectCategoryOverviewVM);
  /**
   * The call builds a new selector for this locale. It's made once per instance, so the selector's
   * memoized result is kept.
   */
  protected readonly graphData = this.store.selectSignal(BudgetCategoriesSelectors.selectBudgetGraph(this.locale));
  protected readonly selectedMonth = this.store.selectSignal(BudgetCategoriesSelectors.selectedSelectedMonth);
  private readonly selectedBudgetMonth = this.store.selectSignal(BudgetCategoriesSelectors.selectSelectedBudgetMonth);
  /** The selected month; undefined for all twelve. */
  protected readonly month = computed(() => {
    // Without a selected month the selector gives an empty object, so date is undefined and the
    // whole result too.
    const { amount, date } = this.selectedBudgetMonth();
    return date && { amount, name: formatMonth(date, this.locale) };
  });

  protected readonly figures = loadFigures(() =>
    this.store.dispatch(BudgetActions.initialize({ budgetId: this.budgetId })),
  );
  /**
   * Loading the budget only counts while there is no overview yet, so a reload leaves the content
   * in place.
   */
  protected readonly isLoading = computed(
    () => this.figures.names() === 'loading' || (this.isLoadingBudget() && !this.overview()),
  );

  protected onMonthSelected(month: number): void {
    this.store.dispatch(BudgetCategoriesActions.monthSelected({ month }));
  }

  protected openPlan({ id }: BudgetCategoryLine): void {
    // Dispatched before the navigation starts, so that the choice is already sent when the next
    // page opens.
    this.store.dispatch(BudgetCategoriesActions.selectCategory({ subCategoryId: id }));
    // The id is added to the current route, and the query parameters are kept.
    void this.router.navigate([id], { relativeTo: this.route, queryParamsHandling: 'preserve' });
  }
}
