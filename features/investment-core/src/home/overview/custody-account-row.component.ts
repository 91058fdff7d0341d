/*
 * Shows one custody account as a selectable row: the label component gets the account for its name
 * and value, and the slot at the end holds the return that the view mode picks.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { KitItem } from '@tx-q7700/kit';
import type { InvestmentReturnType } from '../../contract';
import { AccountRowLabelComponent, InvestmentReturnComponent } from '../../kit';
import type { CustodyAccount } from '../../gateway';

@Component({
  selector: 'cx3-custody-account-row',
  imports: [AccountRowLabelComponent, InvestmentReturnComponent, KitItem],
  template: `
    <kit-item selectable disclosure="arrow-more">
      <cx3-investment-account-row-label [investmentAccount]="custodyAccount()" />
      <cx3-investment-return slot="end" size="sm" [amount]="return()?.amount ?? null" />
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustodyAccountRowComponent {
  readonly custodyAccount = input.required<CustodyAccount>();
  readonly viewMode = input<InvestmentReturnType>('returnSinceBought');
  /**
   * The view mode doubles as a property name, so 'returnThisYear' reads that field of the account.
   * If the field is absent, the template passes null as the amount.
   */
  protected readonly return = computed(() => this.custodyAccount()[this.viewMode()]);
}
