/*
 * Turns a finished order into a receipt, using only its inputs. The outcome and the presence of an
 * order id choose the heading, a sentence tells what happened and on which terms, and a list shows
 * the details. These are computed signals, so the receipt follows if an accepted price or the
 * outcome arrives later. While the trade is null, the sentence and the list are empty.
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
import { KitCard, KitKeyValues, KitOutcome, ModalRef } from '@tx-q7700/kit';
import { isBond, type TradeRequest } from '../contract';
import { getKindKey, hasLastDay, hasOwnPrice } from '../order-form';
import { getMarketValue } from './order-terms';

/** The maximum number of decimals in a price. */
const PRICE_DIGITS = '1.2-8';

/**
 * Chosen first by whether the order was changed or placed, then by the outcome. The inner keys
 * have to match the values of the outcome signal.
 */
const TEXTS = {
  placed: {
    done: { title: 'investment.trading.receipt.done.title', subtitle: 'investment.trading.receipt.done.subtitle' },
    unknown: {
      title: 'investment.trading.receipt.unknown.title',
      subtitle: 'investment.trading.receipt.unknown.subtitle',
    },
  },
  changed: {
    done: { title: 'trade-edit.receipt.title', subtitle: 'trade-edit.receipt.subtitle' },
    unknown: { title: 'trade-edit.unknown.title', subtitle: 'trade-edit.unknown.subtitle' },
  },
};
const HAPPENED = {
  BUY: 'investment.trading.receipt.happened.buy',
  SELL: 'investment.trading.receipt.happened.sell',
};

/** The translation key of the sentence about the price and the last day. */
function getTermsKey(trade: TradeRequest): string {
  // The first two types have no price of the customer's own, so they are settled before the last
  // day matters. A limit order that can have a last day but has no date gets the sentence without
  // one.
  if (trade.orderType === 'IMMEDIATE') return 'investment.trading.receipt.terms.immediate';
  if (trade.orderType === 'MARKET') return 'investment.trading.receipt.terms.market';
  if (!hasLastDay(trade)) return 'investment.trading.receipt.terms.own-price-now';
  return trade.limitOrderDate
    ? 'investment.trading.receipt.terms.own-price-until'
    : 'investment.trading.receipt.terms.own-price';
}

/** Replaces the form after the order has been placed or changed, and also if the outcome is unknown. */
@Component({
  selector: 'cx3-trading-receipt',
  imports: [KitCard, KitKeyValues, KitOutcome, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-outcome
      size="part"
      [outcome]="outcome()"
      [title]="texts().title | translate"
      [happened]="happened()"
      [subtitle]="texts().subtitle | translate"
      (finish)="modal?.close()"
    />
    <kit-card><kit-key-values [items]="items()" /></kit-card>
  `,
  providers: [LongDatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingReceiptComponent {
  private readonly amounts = inject(AmountService);
  /**
   * A pipe can be injected here because the component lists it in its providers.
   */
  private readonly dates = inject(LongDatePipe);
  private readonly locale = inject(LOCALE_ID);
  private readonly translate = inject(TranslateService);
  /**
   * Null if the receipt is shown outside a modal. The finish button then does nothing.
   */
  protected readonly modal = inject(ModalRef, { optional: true });

  /**
   * Has to be bound, but may be null.
   */
  readonly trade = input.required<TradeRequest | null>();
  /** The price at which the customer entered the order. */
  readonly price = input<Amount | null>();
  /** The new price, if the price has changed and the customer has accepted it. */
  readonly acceptedPrice = input<Amount | null>();
  readonly isOutcomeUnknown = input(false);

  protected readonly outcome = computed(() => (this.isOutcomeUnknown() ? 'unknown' : 'done'));
  protected readonly texts = computed(() => TEXTS[this.trade()?.orderId ? 'changed' : 'placed'][this.outcome()]);
  /**
   * Empty if the outcome is unknown, because the receipt can't claim that the order was placed.
   * The terms are translated first and then inserted into the sentence for buying or selling, with
   * the accepted price taking precedence over the entered one.
   */
  protected readonly happened = computed(() => {
    const trade = this.trade();
    if (!trade || this.isOutcomeUnknown()) return '';
    const terms = this.text(getTermsKey(trade), {
      price: this.amount(this.acceptedPrice() ?? this.price(), PRICE_DIGITS),
      date: this.dates.transform(trade.limitOrderDate),
    });
    return this.text(HAPPENED[trade.buySell], { quantity: this.quantity(trade), security: trade.securityName, terms });
  });
  /**
   * The customer's own price stays in the list even after a new one is accepted. A limit order for
   * 10 shares at 100 with an accepted price of 101.5 shows 100, then 101.5 and a market value of
   * 1015. For a bond, a quantity of 1000 gives the same value, because the price is for 100 units.
   * Without a new price or an amount with costs, there is no total.
   */
  protected readonly items = computed(() => {
    const trade = this.trade();
    if (!trade) return [];
    const { quantity, securityType, limitOrderDate, tradeCostAmount } = trade;
    const newPrice = this.acceptedPrice();
    return [
      this.item('investment.trading.receipt.security', trade.securityName),
      this.item('investment.trading.receipt.quantity', this.quantity(trade)),
      this.item('investment.trading.trade-type-selector.label', this.text(getKindKey(trade))),
      ...(hasOwnPrice(trade.orderType)
        ? [this.item('investment.trading.receipt.price', this.amount(this.price(), PRICE_DIGITS))]
        : []),
      ...(limitOrderDate
        ? [this.item('investment.trading.receipt.limit-date', this.dates.transform(limitOrderDate))]
        : []),
      // After a price change, the total with costs is no longer correct, so the market value is shown.
      ...(newPrice
        ? [
            this.item('investment.trading.receipt.new-price', this.amount(newPrice, PRICE_DIGITS)),
            this.item(
              'investment.trading.receipt.market-value',
              this.amount(getMarketValue(newPrice, quantity, securityType)),
            ),
          ]
        : tradeCostAmount
          ? [this.item('investment.trading.receipt.total', this.amount(tradeCostAmount))]
          : []),
      this.item('investment.trading.receipt.custody-account', trade.custodyAccountName),
      this.item('investment.trading.receipt.account', trade.accountName),
    ];
  });

  constructor() {
    // The customer has scrolled down in the form.
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Waits for the rendering, because the receipt has no content to scroll to before that. The
    // optional call does nothing in a DOM without this method, as in some test environments.
    afterNextRender(() => host.scrollIntoView?.({ block: 'start' }));
  }

  /**
   * Bonds are counted in nominal value and other securities in pieces. Up to four decimals are
   * shown, and none for whole numbers, so 7 stays 7.
   */
  private quantity({ quantity, securityType }: TradeRequest): string {
    const key = isBond(securityType) ? 'investment.trading.receipt.nom' : 'investment.trading.receipt.pcs';
    return this.text(key, { count: formatNumber(quantity, this.locale, '1.0-4') });
  }

  /**
   * Without digits, the service chooses the decimals. Prices pass their own format, because
   * rounding could hide a small difference between the old and the new price.
   */
  private amount(amount: Amount | null | undefined, digits?: string): string {
    return this.amounts.formatAmount(amount, 'alwaysShowCurrency', 'postfix', digits);
  }

  private item(key: string, value: string) {
    return { key: this.text(key), values: [value] };
  }

  private text(key: string, values?: object): string {
    return this.translate.instant(key, values) as string;
  }
}
