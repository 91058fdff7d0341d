/*
 * Passes the ids in the route to the store and shows what the selectors return for them. A
 * category that is known takes precedence over loading and failure, so its content stays visible
 * during a reload. What the user does goes back to the store as actions, except for opening a
 * transaction, which navigates to a child route.
 */
import { ChangeDetectionStrategy, Component, computed, DOCUMENT, inject, LOCALE_ID } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, formatMonth } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitCard,
  KitFailed,
  KitIcon,
  KitPage,
  KitPageHeader,
  KitPlaceholder,
  type LoadOnDemandEvent,
} from '@tx-q7700/kit';
import { CategoryAvatarHeaderComponent } from '../../../accounts';
import {
  CATEGORY_ID_PARAMETER,
  TransactionCategoryActions,
  TransactionContext,
  type TransactionEntity,
} from '../../../accounts/contract';
import {
  BUDGET_ID_PARAMETER,
  BudgetActions,
  BudgetTransactionsActions as Actions,
  BudgetTransactionsSelectors as Selectors,
  MAIN_CATEGORY_ID_PARAMETER,
} from '../contract';
import { loadFigures } from '../../data';
import { CategoryTransactionsComponent, CategoryTransactionsPageBase, secondBarColor } from '../../overview';
import { BudgetSharedComponentsModule } from '../shared/budget-shared-components.module';

/** Shows what was really spent on a category of the budget, with the transactions. */
@Component({
  selector: 'tmq-budget-category-transactions-page',
  imports: [
    AmountPipe,
    BudgetSharedComponentsModule,
    CategoryAvatarHeaderComponent,
    CategoryTransactionsComponent,
    KitButton,
    KitCard,
    KitFailed,
    KitIcon,
    KitPage,
    KitPageHeader,
    KitPlaceholder,
    TranslatePipe,
  ],
  templateUrl: './budget-category-transactions-page.component.html',
  styles: `
    tmq-budget-chart-legend {
      display: block;
      text-align: end;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BudgetCategoryTransactionsPageComponent extends CategoryTransactionsPageBase {
  /**
   * Must stay above `graphData`, whose initializer already reads it; fields are set in the order
   * they are written.
   */
  private readonly locale = inject(LOCALE_ID);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);

  protected readonly actualColor = secondBarColor(inject(DOCUMENT));

  private readonly isLoadingBudget = this.store.selectSignal(Selectors.isLoadingBudget);
  private readonly selectedBudgetMonth = this.store.selectSignal(Selectors.selectSelectedBudgetMonth);
  protected readonly isLoadingTransactions = this.store.selectSignal(Selectors.isLoadingTransactions);
  protected readonly transactionsError = this.store.selectSignal(Selectors.getTransactionsError);
  protected readonly category = this.store.selectSignal(Selectors.selectBudgetCategory);
  protected readonly graphData = this.store.selectSignal(Selectors.selectBudgetGraphData(this.locale));

  protected readonly figures = loadFigures(() => {
    const [budgetId, , categoryId] = this.parameters();
    // This has to come before the next action. For another budget it removes the transactions from
    // the state, so in reverse order it would drop the list just started, and the answer would
    // then be ignored.
    this.store.dispatch(BudgetActions.initialize({ budgetId: Number(budgetId) }));
    this.store.dispatch(Actions.navigatedToBudgetTransactions({ categoryId }));
  });
  /**
   * Needs the names of the figures as well as the category, which has no `id` as long as it isn't
   * found.
   */
  private readonly isKnown = computed(() => this.figures.names() === 'known' && this.category().id !== undefined);
  protected readonly isLoading = computed(
    () => !this.isKnown() && (this.figures.names() === 'loading' || this.isLoadingBudget()),
  );
  /**
   * Exactly one of known, loading and failed is true at a time. If the names are known and the
   * budget has loaded without this category, nothing is left to wait for, and this becomes true.
   */
  protected readonly hasFailed = computed(() => !this.isKnown() && !this.isLoading());
  /**
   * Stays without a value while the selected month has no date, so there is no name to format.
   */
  protected readonly month = computed(() => {
    const { amount, date } = this.selectedBudgetMonth();
    return date && { amount, name: formatMonth(date, this.locale) };
  });

  constructor() {
    super(Selectors.getTransactions, TransactionContext.Budget);
  }

  override onChangeCategory(transaction: TransactionEntity): void {
    this.store.dispatch(
      TransactionCategoryActions.openTransactionCategoryPickerMultiSelect({
        selectedTransactions: [transaction],
        onChangeCategory: () => {},
      }),
    );
  }

  /**
   * Selecting the same month again clears the selection, because the reducer toggles it: 3 and
   * then 3 gives null, which means all twelve.
   */
  protected onMonthSelected(month: number): void {
    this.store.dispatch(Actions.monthSelected({ month }));
  }

  /**
   * Also clears an earlier error. Pages already loaded for this category stay listed until the
   * answer comes.
   */
  protected loadTransactions(): void {
    this.store.dispatch(Actions.loadTransactionsRequest());
  }

  /**
   * The event travels in the action, because the effect has to complete it when there is nothing
   * more to load.
   */
  protected onLoadMore(event: LoadOnDemandEvent): void {
    this.store.dispatch(Actions.loadOnDemandTransactionsRequest({ event }));
  }

  protected onTransactionClick({ id }: TransactionEntity): void {
    void this.router.navigate([id], { relativeTo: this.route, queryParamsHandling: 'preserve' });
  }

  /**
   * The order matters, because the caller takes the values by position and skips the main
   * category.
   */
  private parameters(): readonly string[] {
    const { params } = this.route.snapshot;
    return [BUDGET_ID_PARAMETER, MAIN_CATEGORY_ID_PARAMETER, CATEGORY_ID_PARAMETER].map((name) => params[name]);
  }
}
