/*
 * Shows up to three rows with the present value of a loan and the difference that an option would
 * make. The rows are computed from the two inputs and the fixed list of keys, so they follow when
 * either input changes.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitItem } from '@tx-q7700/kit';
import type { LoanDifferences, LoanForRefinance } from './contract';

/**
 * The order here is the order on screen. The const assertion keeps the keys literal, so they can
 * index both the loan and the differences.
 */
const ROWS = [
  { key: 'monthlyPaymentBeforeTax', label: 'loanListOptions_compare_monthlyPaymentBeforeTax' },
  { key: 'outstandingDebt', label: 'loanListOptions_compare_outstandingDebt' },
  { key: 'term', label: 'loanListOptions_compare_term' },
] as const;

/** Rows that compare the present loan with an option. */
@Component({
  selector: 'qzl-loan-option-compare',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitItem, TranslatePipe],
  template: `
    @for (row of rows(); track row.key) {
      <kit-item [attr.data-testid]="'compare-' + row.key">
        <h3>{{ row.label | translate }}</h3>
        @if (row.now) {
          <p>
            {{ 'loanListOptions_compare_now' | translate }}
            {{ row.key === 'term' ? ('filter_years' | translate: { years: row.now }) : row.now }}
          </p>
        }
        <span slot="end" class="kit-amount kit-bold">{{ row.difference }}</span>
      </kit-item>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class LoanOptionCompareComponent {
  readonly loanForRefinance = input<LoanForRefinance>();
  readonly differences = input<LoanDifferences>({});

  /**
   * A row stays if it has either value, and zero counts as having none. With a term of 24 and no
   * differences, just the term row is left.
   */
  protected readonly rows = computed(() =>
    ROWS.map(({ key, label }) => ({
      key,
      label,
      now: this.loanForRefinance()?.[key],
      difference: this.differences()[key],
    })).filter(({ now, difference }) => now || difference),
  );
}
