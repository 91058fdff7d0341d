/*
 * Regroups the upcoming transactions by their posting day and sums them for the current calendar
 * month and the following one. The grouping of the input is flattened first, so a transaction
 * counts by its own date and not by the month it arrived in; those outside the two months are left
 * out. A click only emits an event, and the parent decides what follows.
 */
import { formatDate } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, LOCALE_ID, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, sumAmounts } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitIcon, KitItem } from '@tx-q7700/kit';
import { toPostingDay, type UpcomingTransactionMonth } from '../contract';

/** Shows the sums of this month and the next one, until the customer opens the full list. */
@Component({
  selector: 'tmq-upcoming-transaction-months',
  imports: [AmountPipe, KitCard, KitIcon, KitItem, TranslatePipe],
  template: `
    <kit-card>
      <kit-item selectable (click)="expand.emit()">
        <h2>{{ 'micro.transactions.upcoming.title' | translate }}</h2>
        <p>{{ 'micro.transactions.upcoming.net' | translate }}</p>
        @for (month of months(); track month.name) {
          <p class="month">
            <span>{{ month.name }}</span>
            <span class="kit-amount">{{ month.amount | amount }}</span>
          </p>
        }
        <kit-icon slot="end" name="arrow-down" size="sm" />
      </kit-item>
    </kit-card>
  `,
  styles: `
    :host {
      display: block;
    }
    h2 {
      font-size: inherit;
      font-weight: var(--kit-font-weight-medium);
    }
    .month {
      display: flex;
      flex-wrap: wrap;
      gap: 0 12px;
    }
    .month > .kit-amount {
      margin-inline-start: auto;
    }
    .month > span:first-child::first-letter {
      text-transform: uppercase;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UpcomingTransactionMonthsComponent {
  private readonly locale = inject(LOCALE_ID);

  readonly upcomingTransactionMonths = input<readonly UpcomingTransactionMonth[]>([]);
  readonly expand = output<void>();

  protected readonly months = computed(() => {
    // The converted amount wins where there is one. Spreading the chosen object puts its amount
    // and currencyCode next to the date.
    const transactions = this.upcomingTransactionMonths()
      .flatMap((month) => month.upcomingTransactions)
      .map(({ date, convertedAmount, amount }) => ({ date, ...(convertedAmount ?? amount) }));
    // A transaction that can't be read may belong to either month, so no sum is shown.
    const isWhole = !transactions.some(({ amount }) => Number.isNaN(amount));
    // Read once, so both months start from the same moment even if midnight passes in between.
    const now = new Date();
    return [0, 1].map((monthsAhead) => {
      // Date carries the overflow: in December, month index 11 + 1 = 12 gives January of the next
      // year. The day defaults to the 1st, so a short month can't be skipped.
      const month = new Date(now.getFullYear(), now.getMonth() + monthsAhead);
      const amounts = transactions.filter(({ date }) => isInMonth(toPostingDay(date), month));
      // One unreadable amount turns both sums into NaN. The currency is that of the month's first
      // transaction.
      return {
        name: formatDate(month, 'MMMM', this.locale),
        amount: {
          amount: isWhole ? sumAmounts(amounts.map(({ amount }) => amount)) : NaN,
          currencyCode: amounts[0]?.currencyCode ?? '',
        },
      };
    });
  });
}

/**
 * The year counts too, or January of another year would be added to this one.
 */
const isInMonth = (date: Date, month: Date) =>
  date.getMonth() === month.getMonth() && date.getFullYear() === month.getFullYear();
