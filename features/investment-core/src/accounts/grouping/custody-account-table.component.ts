/*
 * Shows custody accounts as a sortable table and reports the account whose row is selected. The
 * rows come from `accounts` through the table directives, which follow them by account number.
 * Each cell carries its translated label in `data-label`, in the same order as the widths in
 * `colgroup`, so a new column needs a change in both places. The first column has no width and
 * takes the room that is left.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AccountNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard } from '@tx-q7700/kit';
import { AccountModelService } from '../../shell';
import { ColorizeValueDirective, FormatAmountPipe, FormatPercentagePipe, SORTABLE_TABLE } from '../../kit';
import type { CustodyAccount } from '../../gateway';

/** The custody accounts of a group as a table, for wide screens. */
@Component({
  selector: 'cx3-custody-account-table',
  imports: [
    AccountNumberPipe,
    ColorizeValueDirective,
    FormatAmountPipe,
    FormatPercentagePipe,
    KitCard,
    ...SORTABLE_TABLE,
    TranslatePipe,
  ],
  template: `
    <kit-card>
      <table class="kit-table tight" cx3SortableTable="custodyAccounts">
        <colgroup>
          <col />
          <col style="width: calc(6rem * var(--room))" />
          <col style="width: calc(5rem * var(--room))" />
          <col style="width: calc(7.5rem * var(--room))" />
          <col style="width: calc(5.5rem * var(--room))" />
          <col style="width: calc(8rem * var(--room))" />
        </colgroup>
        <tr
          *cx3TableRows="let account of accounts(); by: 'accountNumber'"
          cx3TableRow
          (rowSelect)="accountSelected.emit(account)"
        >
          <td class="lead">
            <button type="button">{{ accountModel.getName(account) }}</button>
            <div class="kit-text-sml">{{ account.accountNumber | accountNumber }}</div>
          </td>
          <td class="end" [attr.data-label]="'investment.table.value' | translate">
            {{ account.value | formatAmount }}
          </td>
          <td class="end" [attr.data-label]="'investment.table.change-today' | translate">
            <span [cx3ColorizeValue]="account.returnTodayPercentage">{{
              account.returnTodayPercentage | formatPercentage
            }}</span>
          </td>
          <td class="end" [attr.data-label]="'account-table-headers.cash-value' | translate">
            @if (account.closedCircuit === false) {
              <span class="kit-text-sml">{{ 'account-table-headers.cash-value-not-included' | translate }}</span>
            } @else {
              {{ account.cashValue | formatAmount }}
            }
          </td>
          <td class="end" [attr.data-label]="'account-table-headers.this-year' | translate">
            <span [cx3ColorizeValue]="account.returnThisYearPercentage">{{
              account.returnThisYearPercentage | formatPercentage
            }}</span>
          </td>
          <td class="end" [attr.data-label]="'investment.table.return-this-year' | translate">
            {{ account.returnThisYear | formatAmount: 'showPositivePrefix' }}
          </td>
        </tr>
      </table>
    </kit-card>
  `,
  styleUrl: './table.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustodyAccountTableComponent {
  /**
   * Not private, because the template calls `getName` for each row.
   */
  protected readonly accountModel = inject(AccountModelService);

  /**
   * The cash cell treats `closedCircuit` strictly: `false` shows a note that the cash is not
   * included, even if there is a `cashValue`. A missing `closedCircuit` still shows the amount,
   * unlike in the extended card, which then leaves the cash out. The account number must be unique
   * within the list, as it identifies the row.
   */
  readonly accounts = input<readonly CustodyAccount[]>([]);
  /**
   * Emitted through `rowSelect` of the row. The button with the name has no handler of its own, so
   * a click is not reported twice from here.
   */
  readonly accountSelected = output<CustodyAccount>();
}
