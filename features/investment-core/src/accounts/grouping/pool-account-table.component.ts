/*
 * Shows pool accounts as a sortable table and reports the account whose row is selected. The rows
 * are built from `accounts` by the table directives and followed by account number. The order of
 * the cells has to match the widths in `colgroup`, where the first column takes the remaining
 * room.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AccountNumberPipe, DateOnlyPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard } from '@tx-q7700/kit';
import { AccountModelService } from '../../shell';
import { FormatAmountPipe, SORTABLE_TABLE } from '../../kit';
import type { PoolAccount } from '../../gateway';

/** The pool accounts of a group as a table, for wide screens. */
@Component({
  selector: 'cx3-pool-account-table',
  imports: [AccountNumberPipe, DateOnlyPipe, FormatAmountPipe, KitCard, ...SORTABLE_TABLE, TranslatePipe],
  template: `
    <kit-card>
      <table class="kit-table tight" cx3SortableTable="poolAccounts">
        <colgroup>
          <col />
          <col style="width: calc(6rem * var(--room))" />
          <col style="width: calc(8rem * var(--room))" />
          <col style="width: calc(8.5rem * var(--room))" />
          <col style="width: calc(9.5rem * var(--room))" />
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
          <td class="end" [attr.data-label]="'account-table-headers.deposits-this-year' | translate">
            {{ account.depositsYearToDate | formatAmount: 'showPositivePrefix' }}
          </td>
          <td class="end" [attr.data-label]="'investment.table.return-this-year' | translate">
            {{ account.unsettledReturn | formatAmount: 'showPositivePrefix' }}
          </td>
          <td class="end" [attr.data-label]="'account-table-headers.value-date' | translate">
            {{ account.unsettledValueDate | dateOnly }}
          </td>
        </tr>
      </table>
    </kit-card>
  `,
  styleUrl: './table.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PoolAccountTableComponent {
  /**
   * Open to the template, which asks it for the name in each row.
   */
  protected readonly accountModel = inject(AccountModelService);

  /**
   * Deposits and return are formatted with a plus sign when positive, so 50 becomes '+50'. The
   * column for this year's return reads `unsettledReturn`, and the date beside it is
   * `unsettledValueDate`. Unlike in the extended card, the cells for deposits and date stay in
   * place without a value, which keeps the columns aligned.
   */
  readonly accounts = input<readonly PoolAccount[]>([]);
  /**
   * Carries the account of the row itself, so the parent need not know how the table is sorted.
   */
  readonly accountSelected = output<PoolAccount>();
}
