import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { InterestResetOption, LoanForRefinance } from '../loan-options/contract';

@Component({
  selector: 'qzl-interest-reset-option',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: ``,
})
export class InterestResetOptionCardComponent {
  readonly slideIndex = input(0);
  readonly activeSlideIndex = input(0);
  readonly loanForRefinance = input<LoanForRefinance>();
  readonly interestResetOption = input<InterestResetOption>();
}
