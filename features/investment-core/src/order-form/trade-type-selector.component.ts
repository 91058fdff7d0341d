/*
 * Sorts the offered order types into at most two segments, trading now and trading at an own
 * price, and works out which segment holds the selected type. The component keeps no selection of
 * its own: the parent passes the type in, and `choose` only asks for a change through an output. A
 * choice therefore takes effect when the parent sets the input again.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { IonSelect, IonSelectOption } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFormField, KitSegments } from '@tx-q7700/kit';
import type { StockExchangeType, TradeType, TradeTypes } from '../contract';
import { TranslateSegmentItemsPipe } from '../kit';
import { TRADE_TYPE_NAMES } from './order-kind';
import { StockExchangeTypeComponent } from './stock-exchange-type.component';

/** Lets the customer choose the order type: at the present price or at his own price. */
@Component({
  selector: 'cx3-trade-type-selector',
  imports: [
    AsyncPipe,
    IonSelect,
    IonSelectOption,
    KitFormField,
    KitSegments,
    StockExchangeTypeComponent,
    TranslatePipe,
    TranslateSegmentItemsPipe,
  ],
  templateUrl: './trade-type-selector.component.html',
  styleUrl: './fields.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradeTypeSelectorComponent {
  readonly tradeTypes = input<TradeTypes | null>();
  readonly selectedTradeType = input<TradeType | null>();
  readonly selectedStockExchangeType = input<StockExchangeType>();
  readonly bankOffersStockExchange = input(false);

  readonly selectedTradeTypeChange = output<TradeType>();
  readonly selectedStockExchangeTypeChange = output<StockExchangeType>();
  /** Emits when the customer selects the exchange, but must first accept its agreement. */
  readonly requestStockTradeAgreementApproval = output();

  protected readonly segments = computed(() => {
    const offered = this.tradeTypes();
    // Each entry is the name of the type or false, and the filters below drop the false ones. With
    // only `market` offered, this is [false, 'MARKET'].
    const now: (TradeType | false)[] = [!!offered?.immediate && 'IMMEDIATE', !!offered?.market && 'MARKET'];
    const ownPrice: (TradeType | false)[] = [
      !!offered?.limit && 'LIMIT',
      (!!offered?.stockExchange || this.bankOffersStockExchange()) && 'STOCK_EXCHANGE',
    ];
    // If neither type is available now, one is still shown, because it explains the reason.
    if (!now.some(Boolean)) now.push(offered?.marketOpen === false ? 'MARKET' : 'IMMEDIATE');
    // The first segment is never empty because of the fallback above, so only the segment for the
    // own price can fall away. While `tradeTypes` is null, the result is one segment with
    // IMMEDIATE.
    return [
      {
        id: 'now',
        text: 'investment.trading.trade-type-selector.now',
        tradeTypes: now.filter((tradeType) => tradeType !== false),
      },
      {
        id: 'own-price',
        text: 'investment.trading.trade-type-selector.own-price',
        tradeTypes: ownPrice.filter((tradeType) => tradeType !== false),
      },
    ].filter(({ tradeTypes }) => tradeTypes.length > 0);
  });
  /**
   * Is -1 if nothing is selected or no segment contains the selected type.
   */
  protected readonly segmentIndex = computed(() => {
    const selected = this.selectedTradeType();
    return this.segments().findIndex(({ tradeTypes }) => selected && tradeTypes.includes(selected));
  });
  /**
   * An index of -1 finds no segment, so the list is then empty.
   */
  protected readonly selectable = computed(() => this.segments()[this.segmentIndex()]?.tradeTypes ?? []);
  protected readonly names = TRADE_TYPE_NAMES;

  protected choose(tradeType: TradeType): void {
    if (tradeType === this.selectedTradeType()) return;
    // The bank can offer the exchange although the customer's own types lack it. The selection
    // then stays as it is, and the parent is asked for the agreement instead.
    if (tradeType === 'STOCK_EXCHANGE' && !this.tradeTypes()?.stockExchange)
      this.requestStockTradeAgreementApproval.emit();
    else this.selectedTradeTypeChange.emit(tradeType);
  }
}
