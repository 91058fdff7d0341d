/*
 * Lists all pool accounts in a sortable table and puts the date of their unsettled return below
 * the card. One accounts input feeds the header count, the rows and the date line, so the three
 * stay in step. Selecting a row emits its account and leaves the navigation to the parent.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard } from '@tx-q7700/kit';
import { InvestmentSectionHeaderComponent, SORTABLE_TABLE } from '../../kit';
import type { PoolAccount } from '../../gateway';
import { UnsettledValueDateComponent } from './unsettled-value-date.component';

/** The pool accounts as a table, for wide screens. */
@Component({
  selector: 'cx3-pool-accounts-section-table',
  imports: [
    AmountPipe,
    InvestmentSectionHeaderComponent,
    KitCard,
    ...SORTABLE_TABLE,
    TranslatePipe,
    UnsettledValueDateComponent,
  ],
  template: `
    <cx3-investment-section-header
      [title]="'investment.overview.pool-accounts.title' | translate"
      [allItemsCount]="accounts().length"
    />
    <kit-card>
      <table class="kit-table" cx3SortableTable="overviewPoolAccounts">
        <tr
          *cx3TableRows="let account of accounts(); by: 'accountNumber'"
          cx3TableRow
          (rowSelect)="accountSelected.emit(account)"
        >
          <td class="lead">
            <button type="button">{{ account.name }}</button>
          </td>
          <td class="end kit-amount" [attr.data-label]="'investment.table.value' | translate">
            {{ account.value | amount }}
          </td>
          <td class="end kit-amount" [attr.data-label]="'investment.table.return-this-year' | translate">
            {{ account.unsettledReturn | amount: { returnValueOnEmptyAmount: '-' } }}
          </td>
        </tr>
      </table>
    </kit-card>
    <cx3-unsettled-value-date [accounts]="accounts()" />
  `,
  styleUrls: ['../../kit/securities/table.css', './accounts-table.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PoolAccountsSectionTableComponent {
  /**
   * An empty list gives a count of 0 and no date line, since the date is taken from the first
   * account that has one. The return cell reads unsettledReturn and passes '-' as the text for an
   * empty amount.
   */
  readonly accounts = input<readonly PoolAccount[]>([]);
  /**
   * Emitted on rowSelect alone; the button around the name adds no handler.
   */
  readonly accountSelected = output<PoolAccount>();
}
