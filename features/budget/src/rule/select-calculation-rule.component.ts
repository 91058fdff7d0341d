/*
 * Offers the periods in a modal that closes as soon as one is clicked, without a separate
 * confirmation. The opener builds the options and marks the current one. `choose` returns the
 * clicked period and whether it differs, and leaves saving to the opener.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitIcon, KitItem, KitPage, Overlays } from '@tx-q7700/kit';
import type { CalculationBasis } from '../contract';

interface CalculationOption {
  calculationBasis: CalculationBasis;
  /**
   * True for one option at most, and for none while the amounts are manual.
   */
  selected: boolean;
}

export interface ChosenCalculation {
  calculationBasics: CalculationBasis;
  /** Whether the customer has chosen another period than before. */
  hasChanged: boolean;
}

/**
 * Shared with the category's page. The `Record` type demands a key for each basis, so a new basis
 * does not compile until it is added here.
 */
export const BASIS_TEXTS: Readonly<Record<CalculationBasis, string>> = {
  PREVIOUS_MONTH: 'micro.budget.rule-details.rule-options.previous_month',
  PREVIOUS_QUARTER: 'micro.budget.rule-details.rule-options.previous_quarter',
  PREVIOUS_HALF_YEAR: 'micro.budget.rule-details.rule-options.previous_half_year',
  PREVIOUS_YEAR: 'micro.budget.rule-details.rule-options.previous_year',
  AVERAGE_QUARTER: 'micro.budget.rule-details.rule-options.average_quarter',
  AVERAGE_HALF_YEAR: 'micro.budget.rule-details.rule-options.average_half_year',
  AVERAGE_YEAR: 'micro.budget.rule-details.rule-options.average_year',
  MANUAL: '',
};

/** A modal for the period from which the bank calculates the amounts. */
@Component({
  selector: 'app-select-calculation-rule',
  imports: [KitCard, KitIcon, KitItem, KitPage, TranslatePipe],
  template: `
    <kit-page [title]="'micro.budget.rule-details.rule-options.title' | translate">
      <kit-card>
        @for (option of calculationBasis(); track option.calculationBasis) {
          <kit-item selectable size="sm" [selected]="option.selected" (click)="choose(option)">
            <span>{{ texts[option.calculationBasis] | translate }}</span>
            @if (option.selected) {
              <kit-icon slot="end" name="checkmark-selected" />
            }
          </kit-item>
        }
      </kit-card>
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectCalculationRuleComponent {
  private readonly overlays = inject(Overlays);
  protected readonly texts = BASIS_TEXTS;
  readonly calculationBasis = input.required<readonly CalculationOption[]>();

  protected choose({ calculationBasis, selected }: CalculationOption): void {
    // Clicking the option that is already selected still closes the modal, but with `hasChanged`
    // false, so the page sends no request.
    const chosen: ChosenCalculation = { calculationBasics: calculationBasis, hasChanged: !selected };
    void this.overlays.closeTopmost(chosen);
  }
}
