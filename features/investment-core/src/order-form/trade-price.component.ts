/*
 * Maps a price type to the key of its label and shows a labelled price. `priceLabelKey` is
 * separate from the component because the callers choose the label: they pass a key as `labelKey`,
 * either fixed or derived from the price type.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, TimeOrDatePipe } from '@tx-q7700/corvelle-sdk';
import { findKnownValue, PriceType, type TradeTypeEntry } from '../contract';
import { AmountFormats } from '../shell';

const keys: Readonly<Record<PriceType, string>> = {
  [PriceType.Latest]: 'investment.trading.latest-price',
  [PriceType.Market]: 'investment.trading.market-price',
  [PriceType.Offer]: 'investment.trading.offer-price',
  [PriceType.Bid]: 'investment.trading.bid-price',
};

/**
 * The translation key of a price's label. Its parameter `time` starts with a comma, or is empty if the time is unknown.
 */
export function priceLabelKey(priceType: string | null | undefined): string {
  // The argument is a plain string, so it is matched with the enum's values before it is used as
  // an index into `keys`.
  const known = findKnownValue(Object.values(PriceType), priceType);
  return known ? keys[known] : '';
}

/** A price with the time of its quote. */
@Component({
  selector: 'cx3-trade-price',
  imports: [AmountPipe, TimeOrDatePipe, TranslatePipe],
  template: `
    @let price = entry().price;
    @let time = entry().priceAt?.epochMilli | timeOrDate: true;
    @if (price) {
      <span class="kit-muted" [innerHTML]="labelKey() | translate: { time: time && ', ' + time }"></span>
      <span class="kit-amount">{{ price | amount: format }}</span>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      justify-content: space-between;
      gap: 0 12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradePriceComponent {
  /**
   * An entry without a price renders neither label nor amount. With a price but no quote time, the
   * label appears without the comma and the time.
   */
  readonly entry = input.required<TradeTypeEntry>();
  readonly labelKey = input('');
  protected readonly format = AmountFormats[1];
}
