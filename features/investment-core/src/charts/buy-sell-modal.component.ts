/*
 * Lists the given custody accounts with owner, value and holding, and closes the modal with the
 * account that the customer clicks. The account that is already selected carries a checkmark and
 * ignores clicks, so the modal never returns an unchanged choice.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitIcon, KitItem, KitTitle, ModalRef } from '@tx-q7700/kit';
import { isBond } from '../contract';
import type { SecurityCustodyAccount } from '../gateway';

/**
 * Lets the customer choose a custody account, whose trades or average price the chart shows. The account is the modal's
 * result.
 */
@Component({
  selector: 'cx3-buy-sell-modal',
  imports: [AmountPipe, DecimalPipe, KitCard, KitIcon, KitItem, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'investment.securities.security-details.chart.buysell-modal.title' | translate }}</kit-title>
    <kit-card>
      @for (account of custodyAccounts(); track account.accountNumber.publicId) {
        @let isSelected = account.accountNumber.publicId === selectedAccount();
        <kit-item [selectable]="!isSelected" [selected]="isSelected" (click)="isSelected || modal.close(account)">
          @if (isSelected) {
            <kit-icon slot="start" name="checkmark-selected" themeColor="primary" />
          }
          <h3>{{ account.name }}</h3>
          <p>{{ account.ownerName }}</p>
          <div slot="end">
            <span class="kit-amount">{{ account.value | amount: 'alwaysShowCurrency' : 'prefix' }}</span>
            @if (account.securityAmount; as amount) {
              <p>
                {{
                  (isBond(securityType())
                    ? 'investment.securities.security-details.holding.nom'
                    : 'investment.securities.security-details.holding.pcs'
                  ) | translate: { amount: amount | number }
                }}
              </p>
            }
          </div>
        </kit-item>
      }
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BuySellModalComponent {
  /**
   * The template closes the modal itself through this reference, with the whole account object and
   * not just its id.
   */
  protected readonly modal = inject<ModalRef<SecurityCustodyAccount>>(ModalRef);

  /**
   * The list is tracked by public id, so the ids must differ from each other.
   */
  readonly custodyAccounts = input<readonly SecurityCustodyAccount[]>([]);
  /** The public id of the selected account. */
  readonly selectedAccount = input<string>();
  /**
   * Decides whether the holding is shown with the `nom` or the `pcs` text. The line is left out
   * for an account whose amount is missing or 0.
   */
  readonly securityType = input<string>();
  /**
   * Templates can only call members of the class, so the imported function is exposed here.
   */
  protected readonly isBond = isBond;
}
