/*
 * Sums up an order as a list of labelled values, under a heading that says either that it is done
 * or that its outcome is unknown. The rows are computed from the trade request and the two prices,
 * and small helpers translate the labels and format the amounts. Once rendered, the receipt
 * scrolls itself into view, and its button closes the surrounding modal.
 */
import { formatNumber } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  LOCALE_ID,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { type Amount, AmountService, LongDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitKeyValues, KitOutcome, ModalRef } from '@tx-q7700/kit';
import { SecurityType, type TradeRequest } from '../contract';
import { getMarketValue } from './order-terms';

/** All decimals that a price can have. */
const PRICE_DIGITS = '1.2-8';

/** Takes the place of the order form once the order is placed, and also when nobody can tell whether it is. */
@Component({
  selector: 'cx3-trading-receipt',
  imports: [KitButton, KitCard, KitKeyValues, KitOutcome, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    @let outcome = isOutcomeUnknown() ? 'unknown' : 'done';
    <kit-outcome
      size="part"
      [outcome]="outcome"
      [title]="'investment.trading.receipt.' + outcome + '.title' | translate"
      [subtitle]="'investment.trading.receipt.' + outcome + '.subtitle' | translate"
    />
    <kit-card><kit-key-values [items]="items()" /></kit-card>
    <button kitButton expand size="lg" data-testid="close" (click)="modal?.close()">
      {{ 'investment.trading.receipt.close' | translate }}
    </button>
  `,
  providers: [LongDatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingReceiptComponent {
  private readonly amounts = inject(AmountService);
  private readonly dates = inject(LongDatePipe);
  private readonly locale = inject(LOCALE_ID);
  private readonly translate = inject(TranslateService);
  /**
   * Null when the receipt is shown outside a modal; the close button then does nothing.
   */
  protected readonly modal = inject(ModalRef, { optional: true });

  /**
   * Has to be bound, but may be null. The list is then empty, while the heading and the button
   * still show.
   */
  readonly trade = input.required<TradeRequest | null>();
  /** That of the order as it was entered. */
  readonly price = input<Amount | null>();
  /** What the customer has said yes to since, when the price had changed. */
  readonly acceptedPrice = input<Amount | null>();
  /**
   * Changes only the heading and its texts. The rows are the same for both outcomes.
   */
  readonly isOutcomeUnknown = input(false);

  /**
   * A row that doesn't apply is left out by spreading an empty array, so the others keep their
   * order. For a LIMIT order entered at 100 and accepted at 101, the list shows 100 as the price,
   * 101 as the new price, and the market value at 101 in place of the total.
   */
  protected readonly items = computed(() => {
    const trade = this.trade();
    if (!trade) return [];
    const { securityName, quantity, securityType, orderType, limitOrderDate, tradeCostAmount } = trade;
    // Shows up to four decimals and drops trailing zeros: in an English locale, 1234.5 becomes
    // 1,234.5 and 10 stays 10.
    const count = formatNumber(quantity, this.locale, '1.0-4');
    // For other order types the entered price is left out, even if `price` is set.
    const hasOwnPrice = orderType === 'LIMIT' || orderType === 'STOCK_EXCHANGE';
    const newPrice = this.acceptedPrice();
    return [
      this.item(trade.buySell.toLowerCase(), securityName),
      this.item('quantity', this.text(securityType === SecurityType.Bond ? 'nom' : 'pcs', { count })),
      ...(hasOwnPrice ? [this.item('price', this.amount(this.price(), PRICE_DIGITS))] : []),
      ...(limitOrderDate ? [this.item('limit-date', this.dates.transform(limitOrderDate))] : []),
      // The costs were those of the former price.
      ...(newPrice
        ? [
            this.item('new-price', this.amount(newPrice, PRICE_DIGITS)),
            this.item('market-value', this.amount(getMarketValue(newPrice, quantity, securityType))),
          ]
        : tradeCostAmount
          ? [this.item('total', this.amount(tradeCostAmount))]
          : []),
      this.item('custody-account', trade.custodyAccountName),
      this.item('account', trade.accountName),
    ];
  });

  constructor() {
    // The customer has scrolled to the end of the form.
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The host can be scrolled to only once it has been rendered. The optional call covers
    // environments whose elements have no `scrollIntoView`, such as a simulated DOM.
    afterNextRender(() => host.scrollIntoView?.({ block: 'start' }));
  }

  /**
   * Prices pass `PRICE_DIGITS` to keep their decimals; for the total and the market value the
   * service gets no format.
   */
  private amount(amount: Amount | null | undefined, digits?: string): string {
    return this.amounts.formatAmount(amount, 'alwaysShowCurrency', 'postfix', digits);
  }

  private item(key: string, value: string) {
    return { key: this.text(key), values: [value] };
  }

  /**
   * The key is relative to the receipt's own prefix. As the first row uses `buySell` in lower case
   * as its key, each value of it needs an entry there.
   */
  private text(key: string, values?: object): string {
    return this.translate.instant(`investment.trading.receipt.${key}`, values) as string;
  }
}
