/*
 * Shows an amount with up to two returns below it, one since the purchase and one for this year.
 * Each return comes in as a plain amount or as an amount with a percentage. `figuresOf` turns both
 * forms into one flat shape, and the computed list joins it with the key of its label. The
 * template draws its rows from that list alone, and leaves out the whole `dl` if the list is
 * empty.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Amount, AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitBalance } from '@tx-q7700/kit';
import { InvestmentReturnComponent } from './investment-return.component';

/** A gain or loss. Some totals include a percentage. */
export type ReturnValue = Amount | { amount: Amount; percentage?: number };

/** A value with its return since the purchase and its return this year. */
@Component({
  selector: 'cx3-investment-amount-and-return',
  imports: [AmountPipe, InvestmentReturnComponent, KitBalance, TranslatePipe],
  host: { '[class.overview]': 'overview()' },
  template: `
    <p>
      <kit-balance [value]="amount() | amount: { returnValueOnEmptyAmount: '-' }" />
      @if (alwaysShowCurrency()) {
        <span class="kit-muted">{{ amount()?.currencyCode }}</span>
      }
    </p>
    @if (returns().length > 0) {
      <dl class="kit-facts">
        @for (each of returns(); track each.key) {
          <div>
            <dt>{{ each.key | translate }}</dt>
            <dd><cx3-investment-return size="n" [amount]="each.amount" [percentage]="each.percentage" /></dd>
          </div>
        }
      </dl>
    }
  `,
  styleUrl: './styles/part.css',
  styles: `
    p {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      gap: 0 8px;
    }
    :host(:not(.overview)) kit-balance {
      font-size: var(--kit-font-size-xl);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AmountAndReturnComponent {
  readonly amount = input<Amount | null>();
  readonly returnSinceBought = input<ReturnValue | null>();
  readonly returnThisYear = input<ReturnValue | null>();
  /**
   * The currency code stands beside the amount only if this is set. Writing the bare attribute is
   * enough, because `booleanAttribute` reads an empty text as true.
   */
  readonly alwaysShowCurrency = input(false, { transform: booleanAttribute });
  /** Shows the amount as large as the main amount of a page. */
  readonly overview = input(false, { transform: booleanAttribute });

  /**
   * A missing return adds no row, as `flatMap` drops the empty array, but a return with an unknown
   * figure keeps its row with a null amount. For example, { amount: { amount: 120 }, percentage: 4
   * } since the purchase and null for this year give one row with 120 and 4. The template tracks
   * the rows by key, so the keys must differ.
   */
  protected readonly returns = computed(() =>
    [
      { key: 'investment.amount-and-return.since-bought', value: this.returnSinceBought() },
      { key: 'investment.amount-and-return.year-to-date', value: this.returnThisYear() },
    ].flatMap(({ key, value }) => (value ? [{ key, ...figuresOf(value) }] : [])),
  );
}

/** Unknown figures become null. */
const figuresOf = (value: ReturnValue): { amount: number | null; percentage?: number } =>
  typeof value.amount === 'object' && value.amount
    ? { amount: value.amount.amount ?? null, percentage: 'percentage' in value ? value.percentage : undefined }
    : { amount: value.amount ?? null };
