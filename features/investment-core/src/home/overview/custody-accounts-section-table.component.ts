/*
 * Lists all accounts in one sortable table, without the row limit of the list variant, and shows
 * both returns side by side instead of a switch between them. The accounts input feeds both the
 * count in the header and the rows. Selecting a row emits its account, and the parent decides
 * where that leads. A missing return is passed on as null.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard } from '@tx-q7700/kit';
import {
  FormatAmountPipe,
  InvestmentReturnComponent,
  InvestmentSectionHeaderComponent,
  SORTABLE_TABLE,
} from '../../kit';
import type { CustodyAccount } from '../../gateway';

/** The custody accounts as a table, for wide screens. */
@Component({
  selector: 'cx3-custody-accounts-section-table',
  imports: [
    FormatAmountPipe,
    InvestmentReturnComponent,
    InvestmentSectionHeaderComponent,
    KitCard,
    ...SORTABLE_TABLE,
    TranslatePipe,
  ],
  template: `
    <cx3-investment-section-header
      [title]="'investment.overview.custody-accounts.title' | translate"
      [allItemsCount]="accounts().length"
    />
    <kit-card>
      <table class="kit-table" cx3SortableTable="overviewCustodyAccounts_V1">
        <tr
          *cx3TableRows="let account of accounts(); by: 'accountNumber'"
          cx3TableRow
          (rowSelect)="accountSelected.emit(account)"
        >
          <td class="lead">
            <button type="button">{{ account.name }}</button>
          </td>
          <td class="end kit-amount" [attr.data-label]="'investment.table.market-value' | translate">
            {{ account.value | formatAmount }}
          </td>
          <td class="end" [attr.data-label]="'investment.table.return-since-bought' | translate">
            <cx3-investment-return size="sm" [colorize]="false" [amount]="account.returnSinceBought?.amount ?? null" />
          </td>
          <td class="end" [attr.data-label]="'investment.table.return-this-year' | translate">
            <cx3-investment-return size="sm" [colorize]="false" [amount]="account.returnThisYear?.amount ?? null" />
          </td>
        </tr>
      </table>
    </kit-card>
  `,
  styleUrls: ['../../kit/securities/table.css', './accounts-table.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustodyAccountsSectionTableComponent {
  /**
   * The header count is the length of this list, so the parent has to pass all accounts and not
   * just a part of them. Until it does, the count is 0.
   */
  readonly accounts = input<readonly CustodyAccount[]>([]);
  /**
   * Fed only by rowSelect. The button in the first cell has no click handler of its own, so the
   * row directive has to report the selection.
   */
  readonly accountSelected = output<CustodyAccount>();
}
