import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { CategorizedWealth, ViewInfo } from '../contract';

/** Everything below the head of the overview. */
@Component({
  selector: 'my-finances-layout',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyFinancesLayoutComponent {
  readonly wealth = input.required<CategorizedWealth>();
  readonly currentView = input<ViewInfo>();
  readonly isAccountLoading = input(false);
  readonly isInvestmentLoading = input(false);
  readonly isRealEstateLoading = input(false);
  readonly isVehicleLoading = input(false);
  readonly isOtherItemLoading = input(false);
  readonly isBusinessLoading = input(false);
  readonly isPensionLoading = input(false);
}
