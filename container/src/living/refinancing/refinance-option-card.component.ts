import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { LoanForRefinance, RefinanceOption } from '../loan-options/contract';

@Component({
  selector: 'qzl-loan-list-option',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: ``,
})
export class RefinanceOptionCardComponent {
  readonly slideIndex = input(0);
  readonly activeSlideIndex = input(0);
  readonly loanForRefinance = input<LoanForRefinance>();
  readonly loanListOption = input<RefinanceOption>();
  readonly settlementAccountsIsEmptyOrHasError = input(false);
  readonly selectedSettlementAccountName = input('');
  readonly loanListOptionClicked = output<RefinanceOption>();
}
