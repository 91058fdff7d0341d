import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { DisbursementDates, FilterConfiguration } from './contract';

/** A drawer, opened with `FilterProps`; closes with the `FilterConfiguration` that the customer has confirmed. */
@Component({
  selector: 'qzl-loan-options-filter-drawer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: ``,
})
export class LoanOptionsFilterDrawerComponent {
  readonly currentTerm = input<number>();
  readonly defaultTerm = input(30);
  readonly filterConfig = input.required<FilterConfiguration>();
  readonly defaultFilterConfig = input.required<FilterConfiguration>();
  /** For an additional loan alone. */
  readonly disbursementDates = input<DisbursementDates>();
}
