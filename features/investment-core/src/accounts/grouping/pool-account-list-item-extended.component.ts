/*
 * Shows a pool account as a pressable card: the simple row, this year's deposits if known, and the
 * return with the date it was worked out for. The inner row is not selectable, because the whole
 * card is the target, and its click bubbles up to the host element.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DateOnlyPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitItem } from '@tx-q7700/kit';
import { FormatAmountPipe } from '../../kit';
import type { PoolAccount } from '../../gateway';
import { AccountListItemSimpleComponent } from './account-list-item-simple.component';
import { ReturnPercentageAndAmountComponent } from './return-percentage-and-amount.component';

/** A pool account with this year's deposits and return. The parent handles its `click` event. */
@Component({
  selector: 'cx3-pool-account-list-item-extended',
  imports: [
    AccountListItemSimpleComponent,
    DateOnlyPipe,
    FormatAmountPipe,
    KitCard,
    KitItem,
    ReturnPercentageAndAmountComponent,
    TranslatePipe,
  ],
  template: `
    <kit-card pressable>
      <cx3-account-list-item-simple [account]="account()" [selectable]="false" />
      @if (account().depositsYearToDate; as deposits) {
        <kit-item>
          {{ 'account-list-item-descriptions.deposit-year-to-date' | translate }}
          <span slot="end" class="kit-amount">{{ deposits | formatAmount }}</span>
        </kit-item>
      }
      <kit-item>
        {{ 'account-list-item-descriptions.performance-year-to-date' | translate }}
        @if (account().unsettledValueDate; as date) {
          <p>
            {{
              'account-list-item-descriptions.performance-year-to-date-calculation-date'
                | translate: { date: date | dateOnly }
            }}
          </p>
        }
        <cx3-return-percentage-and-amount
          slot="end"
          [percentage]="account().unsettledReturnPercentage"
          [amount]="account().unsettledReturn"
        />
      </kit-item>
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PoolAccountListItemExtendedComponent {
  /**
   * Return and date come from the `unsettled…` fields, not from `returnThisYear` as with custody
   * accounts. Missing deposits or a missing date remove just their own part. The return row stays
   * and shows dashes for unknown figures, so a card without any of them still reads 'Afkast i år
   * --'.
   */
  readonly account = input.required<PoolAccount>();
}
