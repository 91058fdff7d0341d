/*
 * Two small display components for account rows, both fed by their inputs and neither with
 * outputs. The custody row shows the portfolio value and below it the disposable quantity, which
 * disappears when it is 0 or missing. The cash row puts the available amount first and the balance
 * below it, or just the balance when the two amounts don't differ. In both, `selected` affects
 * nothing but the bold style of the amount.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { isBond, type TradedSecurity, type TradingAccount, type TradingCustodyAccount } from '../contract';

/** The value of a custody account and its quantity of the security, for the end of a `kit-item`. */
@Component({
  selector: 'cx3-custody-account-value',
  imports: [AmountPipe, DecimalPipe, TranslatePipe],
  template: `
    <span class="kit-amount" [class.kit-bold]="selected()">
      {{ account().portfolioInCustomerChosenCurrency | amount: 'alwaysShowCurrency' : 'prefix' }}
    </span>
    @if (account().disposableQuantity; as quantity) {
      <p>{{ holdingTranslateKey() | translate: { quantity: quantity | number: '1.0-4' } }}</p>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustodyAccountValueComponent {
  readonly account = input.required<TradingCustodyAccount>();
  readonly security = input<TradedSecurity | null>();
  readonly selected = input(false);

  /**
   * Bonds are counted in nominal value and other securities in pieces, so the text differs.
   * Without a security, `isBond` gets undefined.
   */
  readonly holdingTranslateKey = computed(() =>
    isBond(this.security()?.type)
      ? 'investment.trading.account-picker.holding-nom'
      : 'investment.trading.account-picker.holding-pcs',
  );
}

/** The available amount and the balance of a cash account, for the end of a `kit-item`. */
@Component({
  selector: 'cx3-trading-account-value',
  imports: [AmountPipe, TranslatePipe],
  template: `
    @let balance = account().accountBalance | amount: 'alwaysShowCurrency' : 'prefix';
    <span class="kit-amount" [class.kit-bold]="selected()">
      {{
        showAvailableBalance(account())
          ? (account().accountAvailableBalance | amount: 'alwaysShowCurrency' : 'prefix')
          : balance
      }}
    </span>
    @if (showAvailableBalance(account())) {
      <p>{{ 'investment.trading.account-picker.balance' | translate: { balance } }}</p>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingAccountValueComponent {
  readonly account = input.required<TradingAccount>();
  readonly selected = input(false);

  /**
   * Compares the amounts, not the currencies. With 4200 available of 5000, the row shows 4200 and
   * the balance 5000 below it. With 5000 of 5000, or an available amount that is missing, it shows
   * 5000 once.
   */
  showAvailableBalance({ accountAvailableBalance, accountBalance }: TradingAccount): boolean {
    return !!accountAvailableBalance && accountAvailableBalance.amount !== accountBalance.amount;
  }
}
