import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitEmptyState, KitLoadMore, KitPlaceholder, type LoadOnDemandEvent } from '@tx-q7700/kit';
import { VisibleDirective } from '../kit';
import type { HistoricTransaction } from '../gateway';
import { HistoricTransactionItemComponent } from './historic-transaction-item.component';
import { TradesHistoryTableComponent } from './trades-history-table.component';

/** Earlier trades, as a table on wide screens and as a list on narrow ones. */
@Component({
  selector: 'cx3-historic-transaction-list',
  imports: [
    HistoricTransactionItemComponent,
    KitCard,
    KitEmptyState,
    KitLoadMore,
    KitPlaceholder,
    TradesHistoryTableComponent,
    TranslatePipe,
    VisibleDirective,
  ],
  template: `
    @if (loadingTransactions()) {
      <kit-card><kit-placeholder [what]="'trade-overview.historic-transactions.what' | translate" /></kit-card>
    } @else if (transactions().length > 0) {
      <kit-card *cx3NgVisible="{ breakpoints: ['sm', 'md', 'lg'] }; else table">
        @for (transaction of transactions(); track transaction.tradeOrderNo) {
          <cx3-historic-transaction-item [transaction]="transaction" (click)="transactionClicked.emit(transaction)" />
        }
      </kit-card>
      <ng-template #table>
        <cx3-trades-history-table
          [transactions]="transactions()"
          [sortable]="!hasNextPage()"
          (transactionSelected)="transactionClicked.emit($event)"
        />
      </ng-template>
      @if (hasNextPage()) {
        <kit-load-more (loadOnDemand)="loadMoreTransactions.emit($event)" />
      }
    } @else if (selectedCustodyAccountPublicId()) {
      <kit-empty-state
        iconName="swap"
        [title]="'trade-overview.historic-transactions.no-transactions.title' | translate"
        [subtitle]="'trade-overview.historic-transactions.no-transactions.subtitle' | translate"
      />
    } @else {
      <kit-empty-state
        iconName="swap"
        [title]="'trade-overview.historic-transactions.no-selection.title' | translate"
        [subtitle]="'trade-overview.historic-transactions.no-selection.subtitle' | translate"
      />
    }
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HistoricTransactionListComponent {
  readonly transactions = input.required<readonly HistoricTransaction[]>();
  readonly loadingTransactions = input(false, { transform: booleanAttribute });
  readonly hasNextPage = input(false, { transform: booleanAttribute });
  readonly selectedCustodyAccountPublicId = input('');
  readonly loadMoreTransactions = output<LoadOnDemandEvent>();
  readonly transactionClicked = output<HistoricTransaction>();
}
