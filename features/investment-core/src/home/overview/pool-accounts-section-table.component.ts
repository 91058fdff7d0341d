import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard } from '@tx-q7700/kit';
import {
  InvestmentSectionHeaderComponent,
  TableColumns,
  TableHeadingsComponent,
  TableHeadingSets,
  TableRowDirective,
  TableSortingPipe,
} from '../../kit';
import type { PoolAccount } from '../../shared';
import { UnsettledValueDateComponent } from './unsettled-value-date.component';

/** The pool accounts where there is room for columns. */
@Component({
  selector: 'cx3-pool-accounts-section-table',
  imports: [
    AmountPipe,
    InvestmentSectionHeaderComponent,
    KitCard,
    TableHeadingsComponent,
    TableRowDirective,
    TableSortingPipe,
    TranslatePipe,
    UnsettledValueDateComponent,
  ],
  template: `
    <cx3-investment-section-header
      [title]="'investment.overview.pool-accounts.title' | translate"
      [allItemsCount]="accounts().length"
    />
    <kit-card>
      <table class="kit-table">
        <thead>
          <tr [cx3TableHeadings]="columns"></tr>
        </thead>
        <tbody>
          @for (account of accounts() | tableSorting: columns.sorting(); track account.accountNumber) {
            <tr cx3TableRow (rowSelect)="accountSelected.emit(account)">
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
          }
        </tbody>
      </table>
    </kit-card>
    <cx3-unsettled-value-date [accounts]="accounts()" />
  `,
  styleUrls: ['../../kit/securities/table.css', './accounts-table.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PoolAccountsSectionTableComponent {
  readonly accounts = input<readonly PoolAccount[]>([]);
  readonly accountSelected = output<PoolAccount>();

  protected readonly columns = new TableColumns(TableHeadingSets.overviewPoolAccounts);
}
