import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFailed } from '@tx-q7700/kit';
import { TransactionCategoryActions } from '../../../accounts/contract';
import { BUDGET_ID_PARAMETER, BudgetActions, BudgetSelectors } from '../contract';

/** In place of a budget that can't be loaded, or of which nobody knows the categories; tries again. */
@Component({
  selector: 'tmq-budget-failed',
  imports: [KitFailed, TranslatePipe],
  template: `<kit-failed [title]="'micro.transactions.budget.load-error' | translate" (retry)="load()" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BudgetFailedComponent {
  private readonly budgetId = Number(inject(ActivatedRoute).snapshot.params[BUDGET_ID_PARAMETER]);
  private readonly store = inject(Store);

  /** The page may have more to load again. */
  readonly retry = output<void>();

  protected load(): void {
    this.retry.emit();
    if (!this.store.selectSignal(BudgetSelectors.selectHasCategories)())
      this.store.dispatch(TransactionCategoryActions.requestTransactionCategories());
    this.store.dispatch(BudgetActions.initialize({ budgetId: this.budgetId }));
  }
}
