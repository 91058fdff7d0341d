/*
 * Stacks the sections of the comparison and hands each its own part of the outcome. Data flows one
 * way, from the single input down to key figures, loan details and costs, and no section reports
 * anything back. A section whose part is missing is left out without affecting the others, while
 * the title and the closing note on indicative calculations are rendered even without an outcome.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';
import { RenderTelemetryDirective } from '@tx-q7700/mortgage';
import type { CalculationOutcome } from './calculation-outcome';
import { CompareCalculationKeyFiguresComponent } from './compare-calculation-key-figures.component';
import { CompareCalculationLoanDetailsComponent } from './compare-calculation-loan-details.component';
import { CostsComponent } from './costs.component';

/** Content of the modal that compares the new loan with the present ones. */
@Component({
  selector: 'app-compare-calculation',
  imports: [
    CompareCalculationKeyFiguresComponent,
    CompareCalculationLoanDetailsComponent,
    CostsComponent,
    KitTitle,
    RenderTelemetryDirective,
    TranslatePipe,
  ],
  template: `
    <div class="kit-stack" appRendered="compare-calculation">
      <kit-title>{{ 'brolanta-mortgage-calculation.compare-calculation.title' | translate }}</kit-title>
      @if (calculationOutcome(); as outcome) {
        @if (outcome.calculationResultKeyFigures; as keyFigures) {
          <app-compare-calculation-key-figures
            [compareCalculationKeyFigures]="keyFigures"
            [newLoanProductDisplayName]="outcome.loanProduct?.displayName ?? ''"
          />
        }
        @if (outcome.calculationResultLoanDetails; as loanDetails) {
          <app-compare-calculation-loan-details [calculationResultLoanDetails]="loanDetails" />
        }
        @if (outcome.costs; as costs) {
          <app-costs [costs]="costs" />
        }
      }
      <p class="kit-text-sml kit-muted kit-center">
        {{ 'brolanta-mortgage-calculation.indicative-calculations-description' | translate }}
      </p>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CompareCalculationComponent {
  /**
   * The product name is read separately from the key figures. If it is missing, an empty text is
   * passed on, for which the key figures show a general heading for the new loan.
   */
  readonly calculationOutcome = input<CalculationOutcome>();
}
