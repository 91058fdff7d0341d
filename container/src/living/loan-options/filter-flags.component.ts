/*
 * Renders a filter configuration as a row of flags: loan type, term, instalment periods and payout
 * date. Everything is derived from the `props` input, and nothing is shown while that is null or
 * undefined.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DateOnlyPipe } from '@tx-q7700/corvelle-sdk';
import { KitFlag } from '@tx-q7700/kit';
import { type FilterProps, LoanType } from './contract';
import { ProductSelectionGuidePipe } from './product-selection-guide.pipe';

/** Shows the customer's choices in the filter as flags. */
@Component({
  selector: 'qzl-filter-flags',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AsyncPipe, DateOnlyPipe, KitFlag, ProductSelectionGuidePipe, TranslatePipe],
  template: `
    @if (props(); as props) {
      <kit-flag>{{ loanType() | productSelectionGuidePipe | async }}</kit-flag>
      <kit-flag>{{ 'filter_years' | translate: { years: props.filterConfig.term ?? props.defaultTerm } }}</kit-flag>
      @for (period of periods(); track period.type) {
        <kit-flag>
          @if (period.type === 'NONE') {
            {{ 'filter_flag_instalments' | translate }}
          } @else {
            {{ 'filter_flag_instalment_free' | translate: { years: period.text } }}
          }
        </kit-flag>
      }
      @if (props.filterConfig.selectedDisbursementDate; as date) {
        <kit-flag>{{ date | dateOnly }}</kit-flag>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--kit-space-xs);
    }
  `,
})
export class FilterFlagsComponent {
  readonly props = input<FilterProps | null>();

  /**
   * Without a chosen type the flag is that of `MostProducts`, the same default that
   * `toCalculationFilter` uses.
   */
  protected readonly loanType = computed(() => this.props()?.filterConfig.loanType?.type ?? LoanType.MostProducts);
  /** Shown only if the customer has deselected some periods. */
  protected readonly periods = computed(() => {
    const all = this.props()?.filterConfig.instalmentFreedom.instalmentFreeOptions ?? [];
    // Only an explicit `false` counts as deselected. The values true and undefined give no flags
    // at all; true, undefined and false give one flag, for the first. If all are false the list is
    // empty too, which fits `toCalculationFilter`, where no selection means all periods.
    return all.some(({ selected }) => selected === false) ? all.filter(({ selected }) => selected) : [];
  });
}
