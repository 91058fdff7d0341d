/*
 * Shows the ways to calculate a category's amounts as a list and hands the tapped one back to
 * whoever opened the modal. The list comes in through an input, with the present choice marked as
 * selected. A tap compares the new choice with the marked one and closes the modal with both the
 * choice and whether it differs. Nothing is saved here: `BudgetPlanEffects` reads the result and
 * dispatches the change.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitIcon, KitItem, KitTitle, Overlays } from '@tx-q7700/kit';
import type { BudgetCalculationBasis, BudgetPlanCalculationBasisResult, SelectableCalculationBasis } from '../contract';

/**
 * The `Record` type makes the compiler demand a translation key for every basis, so a new basis
 * can't be added without its text. The plan page uses the same keys.
 */
export const BASIS_TEXTS: Readonly<Record<BudgetCalculationBasis, string>> = {
  PREVIOUS_MONTH: 'micro.transactions.budget.plan-categories.previous_month',
  PREVIOUS_QUARTER: 'micro.transactions.budget.plan-categories.previous_quarter',
  PREVIOUS_HALF_YEAR: 'micro.transactions.budget.plan-categories.previous_half_year',
  PREVIOUS_YEAR: 'micro.transactions.budget.plan-categories.previous_year',
  AVERAGE_QUARTER: 'micro.transactions.budget.plan-categories.average_quarter',
  AVERAGE_YEAR: 'micro.transactions.budget.plan-categories.average_year',
  MANUAL: 'micro.transactions.budget.plan-categories.manual',
};

/** Lets the customer choose how the amounts of a category are calculated; closes with his choice. */
@Component({
  selector: 'tmq-budget-plan-calculation-basis',
  imports: [KitCard, KitIcon, KitItem, KitTitle, TranslatePipe],
  template: `
    <kit-title>Vælg beregningsperiode</kit-title>
    <kit-card>
      @for (each of calculationBasis(); track each.calculationBasis) {
        <kit-item selectable size="sm" [selected]="each.selected" (click)="choose(each.calculationBasis)">
          <h3>{{ texts[each.calculationBasis] | translate }}</h3>
          @if (each.selected) {
            <kit-icon slot="end" name="checkmark-selected" />
          }
        </kit-item>
      }
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BudgetPlanCalculationBasisComponent {
  private readonly overlays = inject(Overlays);

  protected readonly texts = BASIS_TEXTS;

  readonly calculationBasis = input<readonly SelectableCalculationBasis[]>([]);

  /**
   * If no entry is marked, `present` is undefined and any choice counts as changed. If
   * AVERAGE_YEAR is marked and tapped again, `hasChanged` is false and the effect sends nothing to
   * the bank.
   */
  protected choose(calculationBasics: BudgetCalculationBasis): void {
    const present = this.calculationBasis().find(({ selected }) => selected);
    const result: BudgetPlanCalculationBasisResult = {
      calculationBasics,
      hasChanged: calculationBasics !== present?.calculationBasis,
    };
    // The result goes to the overlay on top, so this modal must not have another one open above it
    // when the customer chooses.
    void this.overlays.closeTopmost(result);
  }
}
