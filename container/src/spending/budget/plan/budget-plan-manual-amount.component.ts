/*
 * Lets the customer enter an amount for one month of a category and turns it into a budget rule.
 * The month, its present amount, last year's spending and the sign come in as one view model. The
 * amount field edits the control that the surrounding month form owns, and confirming that form
 * closes the modal and then dispatches `addBudgetRules`. Saving and undoing are left to
 * `BudgetPlanEffects`.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, LOCALE_ID } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { Store } from '@ngrx/store';
import { formatMonth } from '@tx-q7700/corvelle-sdk';
import { type MonthAmount, MonthAmountComponent } from '@tx-q7700/corvelle-sdk/month-amount';
import { AmountInputComponent, KitTitle, ModalRef } from '@tx-q7700/kit';
import { BudgetAmountSign, BudgetPlanActions, type BudgetPlanManualVM, BudgetRuleFrequency } from '../contract';

/** Lets the customer set the amount of a month, and repeat it in later months. */
@Component({
  selector: 'tmq-budget-plan-manuel-amount',
  imports: [AmountInputComponent, KitTitle, MonthAmountComponent, ReactiveFormsModule],
  template: `
    @let month = budgetPlanManualVM();
    <kit-title>{{ title() }}</kit-title>
    <cvx-month-amount
      #edited
      [budgetValue]="month.budgetValue"
      [spendValue]="month.spendValue"
      [sign]="month.categoryTypeSign"
      [texts]="texts"
      (confirmed)="confirm($event)"
    >
      <tmq-select-amount
        [formControl]="edited.amount"
        [maxValueLength]="11"
        [scaleStart]="7"
        [scaleStep]="8.5"
        [amountCurrency]="edited.currency()"
      />
    </cvx-month-amount>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BudgetPlanManualAmountComponent {
  private readonly locale = inject(LOCALE_ID);
  private readonly modal = inject(ModalRef);
  private readonly store = inject(Store);

  readonly budgetPlanManualVM = input.required<BudgetPlanManualVM>();

  /**
   * Translation keys, not finished texts. The names in capitals are the frequencies with which an
   * amount can be repeated.
   */
  protected readonly texts = {
    lastYear: 'micro.transactions.budget.plan-categories.manual-amount.last-year',
    repeat: 'micro.transactions.budget.plan-categories.manual-amount.repeat',
    MONTHLY: 'micro.transactions.budget.plan-categories.manual-amount.monthly',
    BIMONTHLY: 'micro.transactions.budget.plan-categories.manual-amount.bimonthly',
    QUARTERLY: 'micro.transactions.budget.plan-categories.manual-amount.quarterly',
    BIANNUALLY: 'micro.transactions.budget.plan-categories.manual-amount.biannually',
  };
  /**
   * `Date` counts months from 0 and the plan from 1, so month 3 becomes `new Date(year, 2)`, the
   * first of March.
   */
  protected readonly title = computed(() => {
    const { year, month } = this.budgetPlanManualVM();
    return formatMonth(new Date(year, month - 1), this.locale);
  });

  protected async confirm({ amount, frequency }: MonthAmount): Promise<void> {
    const { budgetId, categoryId, categoryTypeSign, year, month } = this.budgetPlanManualVM();
    // In a category with a negative sign, 500 becomes -500. The check of `amount` keeps 0 as it
    // is, because negating it would give -0.
    const value = categoryTypeSign === BudgetAmountSign.negative && amount ? -amount : amount;
    // `frequency` arrives as a name and is looked up in `BudgetRuleFrequency`, so the names of
    // both must agree.
    const rule = { year, month, frequency: BudgetRuleFrequency[frequency], value };
    // The rule is dispatched after the modal has closed; if closing fails, no rule is sent.
    await this.modal.close();
    this.store.dispatch(BudgetPlanActions.addBudgetRules({ budgetId, categoryId, rule }));
  }
}
