/*
 * Lays out the key figures of two sets of loans as a table with two columns. The cells flow into
 * the grid of the comparison one after another, so a row has to be exactly two cells, present
 * loans first. The fixed rows come from one list of names that indexes the figures and the
 * headings alike, and a row for proceeds follows if the new loan has them. The table appears only
 * if there are figures for the present loans.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitSectionHeader } from '@tx-q7700/kit';
import type { CalculationResultKeyFigures } from './calculation-outcome';
import { ComparisonCellComponent } from './comparison-cell.component';
import { ComparisonComponent } from './comparison.component';

/** Compares the key figures of the present loans and the new one. */
@Component({
  selector: 'app-compare-calculation-key-figures',
  imports: [AmountPipe, ComparisonCellComponent, ComparisonComponent, KitSectionHeader, TranslatePipe],
  template: `
    @if (compareCalculationKeyFigures(); as figures) {
      <kit-section-header [title]="'brolanta-mortgage-calculation.compare-calculation.key-figures.title' | translate" />
      @if (figures.effectiveLoanKeyFigures; as effective) {
        @let added = figures.newLoanKeyFigures;
        <app-comparison
          [effectiveLoans]="'brolanta-mortgage-calculation.compare-calculation.effective-loans' | translate"
          [newLoan]="
            newLoanProductDisplayName() || ('brolanta-mortgage-calculation.compare-calculation.new-loan' | translate)
          "
        >
          @for (name of names; track name) {
            @let heading = headings[name] | translate;
            @for (figure of [effective[name], added[name]]; track $index) {
              <app-comparison-cell
                [heading]="heading"
                [value]="figure ? (figure.amount | amount: { digitsInfo: '1.0-0' }) : null"
              />
            }
          }
          @if (added.proceeds; as proceeds) {
            <app-comparison-cell
              [heading]="'brolanta-mortgage-calculation.compare-calculation.key-figures.proceeds' | translate"
            />
            <app-comparison-cell
              [heading]="'brolanta-mortgage-calculation.compare-calculation.key-figures.proceeds' | translate"
              [value]="proceeds.amount | amount: { digitsInfo: '1.0-0' }"
            />
          }
        </app-comparison>
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CompareCalculationKeyFiguresComponent {
  readonly compareCalculationKeyFigures = input<CalculationResultKeyFigures>();
  /**
   * An empty name gives way to the translated text for a new loan, because the template joins the
   * two with ||.
   */
  readonly newLoanProductDisplayName = input('');

  /**
   * The order here is the order of the rows. The literal types from as const let a name index the
   * figures and the headings without a cast, so a new name also needs an entry in headings. A
   * missing figure becomes null, which the cell shows as its placeholder.
   */
  protected readonly names = ['paymentAfterTax', 'repayment', 'outstandingDebt'] as const;
  protected readonly headings = {
    paymentAfterTax: 'brolanta-mortgage-calculation.compare-calculation.key-figures.payment-after-tax',
    repayment: 'brolanta-mortgage-calculation.compare-calculation.key-figures.repayment',
    outstandingDebt: 'brolanta-mortgage-calculation.compare-calculation.key-figures.outstanding-debt',
  };
}
