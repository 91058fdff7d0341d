/*
 * Shows what can't be edited in an open order: its security, its accounts and the latest price.
 * Each component wraps one from the order form or the order flow, and only brings its inputs into
 * the shape which that one takes. The accounts are converted once at the start, while the security
 * and the price follow their inputs.
 */
import { ChangeDetectionStrategy, Component, computed, input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type {
  EditTradeSetup,
  LimitTradeEntry,
  TradedSecurity,
  TradingAccount,
  TradingCustodyAccount,
} from '../contract';
import { priceLabelKey, TradePriceComponent, TradingCustodyAndAccountsPickerCardComponent } from '../order-form';
import { SecurityInfoCardComponent } from '../order-flow';

/** The security of the open order. */
@Component({
  selector: 'cx3-trade-edit-security-information',
  imports: [SecurityInfoCardComponent],
  template: '<cx3-security-info-card [security]="{ name: securityName(), isin: isin() }" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradeEditSecurityInformationComponent {
  readonly securityName = input.required<string>();
  readonly isin = input.required<string>();
}

/** The accounts of the open order. They can't be changed. */
@Component({
  selector: 'cx3-trading-custody-and-account',
  imports: [TradingCustodyAndAccountsPickerCardComponent, TranslatePipe],
  template: `
    <cx3-trading-custody-and-accounts-picker-card
      disabled
      [overrideTitle]="'trade-edit.trading-custody-and-account' | translate"
      [selectedCustodyAccount]="custodyAccount"
      [selectedTradingAccount]="tradingAccount"
      [selectedSecurity]="security"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingCustodyAndAccountComponent implements OnInit {
  /**
   * Read once in `ngOnInit`, so a setup that is set later doesn't change the card.
   */
  readonly setup = input.required<EditTradeSetup>();

  /**
   * Plain fields are enough here, because Angular runs `ngOnInit` before it renders the template
   * for the first time.
   */
  protected security?: TradedSecurity;
  protected custodyAccount?: TradingCustodyAccount;
  protected tradingAccount?: TradingAccount;

  /**
   * Builds the objects that the picker card takes from the flat values of the setup. This can't
   * move to the constructor, where a required input has no value yet and throws when it is read.
   */
  ngOnInit(): void {
    const setup = this.setup();
    this.security = { type: setup.securityType, name: setup.securityName, id: setup.securityId, isin: setup.isin };
    // The one account value of the setup is used for both the balance and the portfolio. The owner
    // reference, the exchange rate and the empty account list are fixed values and not data of the
    // customer, so don't calculate with them.
    this.custodyAccount = {
      accountIdentifier: setup.accountIdentifier,
      accountName: setup.accountName,
      accountOwnerName: setup.accountOwnerName,
      accountOwnerRef: 0,
      accountBalance: setup.accountValue,
      portfolioInCustomerChosenCurrency: setup.accountValue,
      disposableQuantity: setup.disposableQuantity,
      settlementAccountIdentifier: setup.settlementAccountIdentifier,
      exchangeRate: 0,
      accounts: [],
    };
    // The cash account has the same identifier as `settlementAccountIdentifier` above, which links
    // the two objects. Its reference and rate are fixed at 0 too.
    this.tradingAccount = {
      accountIdentifier: setup.settlementAccountIdentifier,
      accountName: setup.settlementAccountName,
      accountOwnerName: setup.settlementAccountOwnerName,
      accountOwnerRef: 0,
      accountBalance: setup.settlementAccountBalance,
      accountAvailableBalance: setup.settlementAccountAvailableBalance,
      exchangeRate: 0,
    };
  }
}

/** The latest price on the exchange. */
@Component({
  selector: 'cx3-trade-edit-latest-price',
  imports: [TradePriceComponent],
  template: '<cx3-trade-price [entry]="trade()" [labelKey]="labelKey()" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradeEditLatestPriceComponent {
  readonly trade = input.required<LimitTradeEntry>();
  /**
   * Follows the price type, so the label changes together with the price when a new entry arrives.
   */
  protected readonly labelKey = computed(() => priceLabelKey(this.trade().priceType));
}
