import { formatNumber } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, LOCALE_ID } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AmountService, LongDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitEmptyState, KitKeyValues, ModalRef } from '@tx-q7700/kit';
import { SecurityType, type TradeRequest } from '../contract';

/** Takes the place of the order form once the order is placed. */
@Component({
  selector: 'cx3-trading-receipt',
  imports: [KitButton, KitCard, KitEmptyState, KitKeyValues, TranslatePipe],
  host: { class: 'kit-stack', role: 'status' },
  template: `
    <kit-empty-state
      iconName="checkmark-selected"
      themeColor="success"
      [title]="'investment.trading.receipt.title' | translate"
      [subtitle]="'investment.trading.receipt.subtitle' | translate"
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
  protected readonly modal = inject(ModalRef, { optional: true });

  readonly trade = input.required<TradeRequest | null>();

  protected readonly items = computed(() => {
    const trade = this.trade();
    if (!trade) return [];
    const { securityName, quantity, securityType, orderType, price, limitOrderDate, tradeCostAmount } = trade;
    const count = formatNumber(quantity, this.locale, '1.0-4');
    const hasOwnPrice = orderType === 'LIMIT' || orderType === 'STOCK_EXCHANGE';
    return [
      this.item(trade.buySell.toLowerCase(), securityName),
      this.item('quantity', this.text(securityType === SecurityType.Bond ? 'nom' : 'pcs', { count })),
      ...(hasOwnPrice ? [this.item('price', formatNumber(Number(price), this.locale, '1.2-4'))] : []),
      ...(limitOrderDate ? [this.item('limit-date', this.dates.transform(limitOrderDate))] : []),
      ...(tradeCostAmount
        ? [this.item('total', this.amounts.formatAmount(tradeCostAmount, 'alwaysShowCurrency', 'postfix'))]
        : []),
      this.item('custody-account', trade.custodyAccountName),
      this.item('account', trade.accountName),
    ];
  });

  private item(key: string, value: string) {
    return { key: this.text(key), values: [value] };
  }

  private text(key: string, values?: object): string {
    return this.translate.instant(`investment.trading.receipt.${key}`, values) as string;
  }
}
