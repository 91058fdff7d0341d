/*
 * Shows one pool account as a selectable row, with the shared label for its name and value and the
 * unsettled return at the end.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitItem } from '@tx-q7700/kit';
import { AccountRowLabelComponent, InvestmentReturnComponent } from '../../kit';
import type { PoolAccount } from '../../gateway';

@Component({
  selector: 'cx3-pool-account-row',
  imports: [AccountRowLabelComponent, InvestmentReturnComponent, KitItem],
  template: `
    <kit-item selectable disclosure="arrow-more">
      <cx3-investment-account-row-label [investmentAccount]="poolAccount()" />
      <cx3-investment-return slot="end" size="sm" [amount]="poolAccount().unsettledReturn?.amount ?? null" />
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PoolAccountRowComponent {
  /**
   * There is no view mode, as the row reads a single return. An account without it passes null as
   * the amount.
   */
  readonly poolAccount = input.required<PoolAccount>();
}
