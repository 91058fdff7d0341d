/*
 * Maps each trade to a row in which a sale has a negative quantity, so that sorting and display
 * work from the same signed value. The row keeps a reference to the trade it came from, and
 * selecting a row emits that trade rather than the changed copy. The header appears when there is
 * a title or when the summary is on. The cells take their texts from the small format methods of
 * the class.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  LOCALE_ID,
  output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, CopenhagenDateFormatter, FormatNumberService } from '@tx-q7700/corvelle-sdk';
import { KitCard } from '@tx-q7700/kit';
import { InvestmentSectionHeaderComponent, SORTABLE_TABLE } from '../kit';
import type { HistoricTransaction } from '../gateway';
import { hasPrice } from './transaction-texts';

/** Earlier trades as a table, for wide screens. */
@Component({
  selector: 'cx3-trades-history-table',
  imports: [AmountPipe, InvestmentSectionHeaderComponent, KitCard, ...SORTABLE_TABLE, TranslatePipe],
  host: { '[attr.title]': 'null' },
  template: `
    @if (title() || showSummary()) {
      <cx3-investment-section-header
        [title]="title()"
        [allItemsCount]="showSummary() ? transactions().length : undefined"
      />
    }
    <kit-card>
      <table class="kit-table" cx3SortableTable="tradeOverviewHistoricTransactions" [sortable]="sortable()">
        <tr
          *cx3TableRows="let transaction of rows(); by: 'tradeOrderNo'"
          cx3TableRow
          (rowSelect)="transactionSelected.emit(transaction.original)"
        >
          <td class="lead">
            <button type="button">{{ transaction.name }}</button>
          </td>
          <td class="end">{{ dateOf(transaction) }}</td>
          <td class="end kit-amount" [attr.data-label]="'investment.table.quote' | translate">
            {{ hasPrice(transaction) ? (transaction.quote | amount: 'alwaysShowCurrency') : '' }}
          </td>
          <td class="end kit-amount">{{ quantityOf(transaction) }}</td>
        </tr>
      </table>
    </kit-card>
  `,
  styleUrl: '../kit/securities/table.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradesHistoryTableComponent {
  private readonly dates = new CopenhagenDateFormatter(inject(LOCALE_ID));
  private readonly numbers = inject(FormatNumberService);

  readonly transactions = input<readonly HistoricTransaction[]>([]);
  readonly title = input('');
  /** False until all trades have been loaded. */
  readonly sortable = input(true);
  /** Shows the number of trades. */
  readonly showSummary = input(false, { transform: booleanAttribute });
  /**
   * Carries the trade as it came in, so listeners see a sale of 10 as 10 and not as the -10 of its
   * row.
   */
  readonly transactionSelected = output<HistoricTransaction>();
  protected readonly hasPrice = hasPrice;
  /** Sales get a negative quantity, because the table sorts by this value. */
  protected readonly rows = computed(() =>
    this.transactions().map((original) => {
      // An unknown quantity becomes NaN, which stays NaN when negated, so the row always has a
      // number to sort by.
      const { buySell, quantity = NaN } = original;
      // The order of the spread matters: `quantity` must come after it to replace the unsigned
      // value.
      return { ...original, quantity: buySell === 'SELL' ? -quantity : quantity, original };
    }),
  );

  protected dateOf({ atDisposalDate }: HistoricTransaction): string {
    return this.dates.format(atDisposalDate?.epochMilli, 'mediumDate');
  }

  /**
   * Expects a row and not the original trade, because the sign of a sale is set in `rows`: SELL
   * with 10 arrives here as -10. Without `buySell` the direction is unknown, so the number is
   * formatted without asking for a sign.
   */
  protected quantityOf({ buySell, quantity = NaN }: HistoricTransaction): string {
    return buySell ? this.numbers.formatSigned(quantity, '1.0-9') : this.numbers.formatNumber(quantity, '1.0-9');
  }
}
