/*
 * Small display components for the order types, for the state of the exchange and for the cases in
 * which there is nothing to trade. Data flows downwards through inputs: the market, limit and
 * exchange descriptions pass their opening data to `MarketStateComponent` and their entry to
 * `TradePriceComponent`. The components keep no state beyond values computed from inputs. The one
 * action is the button for contacting an advisor, which opens a modal.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiAcquisitionService, DateOnlyPipe, TimeOnlyPipe } from '@tx-q7700/corvelle-sdk';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { KitAvatar, KitButton, KitEmptyState, KitFlag } from '@tx-q7700/kit';
import {
  type GatewayDate,
  type LimitTradeEntry,
  PriceType,
  StockExchangeType,
  type TradeFlowType,
  type TradeTypeEntry,
} from '../contract';
import { showAdvisorModal } from '../shell';
import { priceLabelKey, TradePriceComponent } from './trade-price.component';

/** Shows whether the exchange is open, and when it opens. Leaves out what is unknown. */
@Component({
  selector: 'cx3-market-state',
  imports: [DateOnlyPipe, TimeOnlyPipe, TranslatePipe],
  template: `
    @let opening = marketOpeningTime()?.epochMilli;
    {{ key() | translate: { date: opening | dateOnly, time: opening | timeOnly } }}
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketStateComponent {
  /**
   * The default matters: a parent that leaves this input out gets a text for a closed exchange,
   * whereas one that binds undefined says that the state is unknown and gets no text.
   */
  readonly marketOpen = input<boolean | undefined>(false);
  readonly marketOpeningTime = input<GatewayDate>();
  readonly marketOpeningToday = input<boolean>();

  /**
   * The order of the checks counts: unknown, then open, then the closed variants. For example, a
   * closed exchange with an opening time and `marketOpeningToday` false gets the `market-closed`
   * text, which can use the date as well as the time.
   */
  protected readonly key = computed(() => {
    if (this.marketOpen() === undefined) return '';
    if (this.marketOpen()) return 'investment.trading.trade-type-description.stock-exchange-market-open';
    // Without an opening time the flag for today is ignored, since the texts that depend on it
    // need a time. A missing flag leads to the same text without a time.
    const isOpeningToday = this.marketOpeningTime() ? this.marketOpeningToday() : undefined;
    if (isOpeningToday === undefined)
      return 'investment.trading.trade-type-description.stock-exchange-market-closed-no-time';
    return isOpeningToday
      ? 'investment.trading.trade-type-description.stock-exchange-market-closed-opens-today'
      : 'investment.trading.trade-type-description.stock-exchange-market-closed';
  });
}

/**
 * The label is fixed here, so the price type of the entry plays no part.
 */
@Component({
  selector: 'cx3-immediate-trade',
  imports: [TradePriceComponent],
  template: '<cx3-trade-price labelKey="investment.trading.immediate-price" [entry]="immediateTrade()" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ImmediateTradeComponent {
  readonly immediateTrade = input.required<TradeTypeEntry>();
}

/**
 * The state of the exchange appears only if it is known to be closed. Both open and unknown leave
 * the line out, which is why the template compares with false instead of negating the value.
 */
@Component({
  selector: 'cx3-market-trade',
  imports: [MarketStateComponent, TradePriceComponent],
  host: { class: 'kit-stack' },
  template: `
    @if (marketOpen() === false) {
      <cx3-market-state [marketOpeningTime]="marketOpeningTime()" [marketOpeningToday]="marketOpeningToday()" />
    }
    <cx3-trade-price [labelKey]="labelKey()" [entry]="marketTrade()" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketTradeComponent {
  readonly marketTrade = input.required<TradeTypeEntry>();
  readonly marketOpen = input<boolean>();
  /**
   * Passed in separately and not read from `marketTrade`. A value that `priceLabelKey` does not
   * know is treated like a missing one, and `flowType` then decides the label.
   */
  readonly priceType = input<string | null>();
  readonly flowType = input<TradeFlowType | null>();
  readonly marketOpeningTime = input<GatewayDate>();
  /**
   * Defaults to false, so the text without a time can appear here only if the opening time itself
   * is missing.
   */
  readonly marketOpeningToday = input(false);

  /** If the price type is unknown, this is the offer price for a purchase and the bid price for a sale. */
  protected readonly labelKey = computed(
    () =>
      priceLabelKey(this.priceType()) || priceLabelKey(this.flowType() === 'SELL' ? PriceType.Bid : PriceType.Offer),
  );
}

/**
 * Puts the general explanation of a limit order and, if the exchange is known to be closed, its
 * state into one paragraph above the price.
 */
@Component({
  selector: 'cx3-limit-trade',
  imports: [MarketStateComponent, TradePriceComponent, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <p>
      {{ 'investment.trading.trade-type-description.limit' | translate }}
      @if (marketOpen() === false) {
        <cx3-market-state [marketOpeningTime]="marketOpeningTime()" [marketOpeningToday]="marketOpeningToday()" />
      }
    </p>
    <cx3-trade-price [labelKey]="labelKey()" [entry]="limitTrade()" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LimitTradeComponent {
  readonly limitTrade = input.required<LimitTradeEntry>();
  readonly marketOpen = input<boolean>();
  readonly marketOpeningTime = input<GatewayDate>();
  readonly marketOpeningToday = input(false);

  /**
   * Unlike the label of a market order, this has no fallback by flow type: an unknown price type
   * leaves the price without a label text.
   */
  protected readonly labelKey = computed(() => priceLabelKey(this.limitTrade().priceType));
}

/**
 * Indexed by the selected execution type, so a new enum member needs a description here before the
 * code compiles.
 */
const stockExchangeDescriptions: Readonly<Record<StockExchangeType, string>> = {
  [StockExchangeType.Standard]: 'investment.trading.stock-exchange-trade.types.standard-description',
  [StockExchangeType.FillAndKill]: 'investment.trading.stock-exchange-trade.types.fill-and-kill-description',
  [StockExchangeType.FillOrKill]: 'investment.trading.stock-exchange-trade.types.fill-or-kill-description',
};

/**
 * Passes `marketOpen` on in all cases, so this description can also say that the exchange is open.
 * The market and limit descriptions mention only a closed one.
 */
@Component({
  selector: 'cx3-stock-exchange-trade',
  imports: [MarketStateComponent, TradePriceComponent, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <cx3-market-state
      [marketOpen]="marketOpen()"
      [marketOpeningTime]="marketOpeningTime()"
      [marketOpeningToday]="marketOpeningToday()"
    />
    @if (description(); as key) {
      <p [innerHTML]="key | translate"></p>
    }
    <cx3-trade-price [labelKey]="labelKey()" [entry]="stockExchangeTrade()" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StockExchangeTradeComponent {
  readonly stockExchangeTrade = input.required<LimitTradeEntry>();
  readonly selectedStockExchangeType = input<StockExchangeType>();
  readonly marketOpen = input<boolean>();
  readonly marketOpeningTime = input<GatewayDate>();
  readonly marketOpeningToday = input(false);

  /**
   * Undefined until an execution type is selected; the template then leaves the paragraph out.
   */
  protected readonly description = computed(() => {
    const type = this.selectedStockExchangeType();
    return type && stockExchangeDescriptions[type];
  });
  protected readonly labelKey = computed(() => priceLabelKey(this.stockExchangeTrade().priceType));
}

/**
 * Leaves out `marketOpen` and relies on the default in `MarketStateComponent`, which selects the
 * texts for a closed exchange. Changing that default would change this message.
 */
@Component({
  selector: 'cx3-market-closed',
  imports: [KitEmptyState, MarketStateComponent],
  template: `
    <kit-empty-state iconName="clock">
      <p><cx3-market-state [marketOpeningTime]="marketOpeningTime()" [marketOpeningToday]="marketOpeningToday()" /></p>
    </kit-empty-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketClosedComponent {
  readonly marketOpeningTime = input<GatewayDate>();
  readonly marketOpeningToday = input(false);
}

@Component({
  selector: 'cx3-trade-not-possible',
  imports: [KitEmptyState, TranslatePipe],
  template: `
    <kit-empty-state
      customIconName="investment-graph"
      [subtitle]="'investment.trading.trade-type-description.trade-not-possible' | translate"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradeNotPossibleComponent {}

/** Shown if the customer has no custody account that he can trade the security in. */
@Component({
  selector: 'cx3-no-custody-account',
  imports: [KitButton, KitEmptyState, TranslatePipe],
  template: `
    <kit-empty-state
      customIconName="investment-graph"
      [title]="'investment.trading.no-custody-account.title' | translate"
      [subtitle]="'investment.trading.no-custody-account.subtitle' | translate"
    >
      <button kitButton attentionLevel="2" data-testid="contact-advisor" (click)="contactAdvisor()">
        {{ 'investment.trading.no-custody-account.contact-advisor' | translate }}
      </button>
    </kit-empty-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoCustodyAccountComponent {
  private readonly apis = inject(ApiAcquisitionService);

  /**
   * The result of the call is deliberately dropped with `void`: nothing here waits for the modal
   * or reacts to how it ends.
   */
  protected contactAdvisor(): void {
    void showAdvisorModal(this.apis);
  }
}

/** The name and the country of the exchange, and whether it is open. */
@Component({
  selector: 'cx3-market-info',
  imports: [KitAvatar, KitFlag, TranslatePipe],
  template: `
    @if (flagUrl(); as url) {
      <kit-avatar size="sm" stroke [imageSrc]="url" />
    }
    <span>{{ name() }}</span>
    @if (isOpen() !== undefined) {
      <kit-flag [themeColor]="isOpen() ? 'success' : 'semi-light'">
        {{ (isOpen() ? 'investment.trading.market-info.open' : 'investment.trading.market-info.closed') | translate }}
      </kit-flag>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketInfoComponent {
  /**
   * Joined to the asset path without a separator, so it must end with a slash.
   */
  private readonly deployUrl = inject(STATIC_MODULE_PROPS).deployUrl;

  readonly name = input.required<string>();
  /**
   * Three states: true and false each show a flag, undefined shows none, so an unknown state is
   * not presented as closed.
   */
  readonly isOpen = input<boolean>();
  readonly countryCode = input<string>();

  /**
   * The code is put in lower case because it becomes part of a file name: `CH` leads to
   * `assets/country-flags/ch.svg` below the deploy URL. Without a code there is no avatar.
   */
  protected readonly flagUrl = computed(() => {
    const code = this.countryCode()?.toLowerCase();
    return code && `${this.deployUrl}assets/country-flags/${code}.svg`;
  });
}
