/*
 * Offers the execution types of an exchange order in a popover. It keeps no selection of its own:
 * the parent passes `selected` in, receives the choice through `selectedChange` and must pass the
 * new value back for the short name to follow. The parent also decides through `hasError` when the
 * message about a missing choice appears.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { IonSelect, IonSelectOption } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFormField } from '@tx-q7700/kit';
import { StockExchangeType } from '../contract';
import { STOCK_EXCHANGE_TYPE_NAMES } from './order-kind';

/**
 * Used for the closed field, while the open list shows the extended names from
 * `STOCK_EXCHANGE_TYPE_NAMES`. The record type makes the compiler demand an entry for each new
 * execution type.
 */
const SHORT_NAMES: Readonly<Record<StockExchangeType, string>> = {
  [StockExchangeType.Standard]: 'investment.trading.stock-exchange-trade.types.standard',
  [StockExchangeType.FillAndKill]: 'investment.trading.stock-exchange-trade.types.fill-and-kill',
  [StockExchangeType.FillOrKill]: 'investment.trading.stock-exchange-trade.types.fill-or-kill',
};

/** Lets the customer choose how the exchange executes the order. */
@Component({
  selector: 'cx3-stock-exchange-type',
  imports: [IonSelect, IonSelectOption, KitFormField, TranslatePipe],
  template: `
    <kit-form-field
      [label]="'investment.trading.stock-exchange-trade.types.label' | translate"
      [hasError]="hasError()"
      [message]="hasError() ? ('investment.trading.stock-exchange-trade.types.required' | translate) : ''"
    >
      <ion-select
        interface="popover"
        data-testid="stock-exchange-type"
        [placeholder]="'investment.trading.stock-exchange-trade.types.choose' | translate"
        [selectedText]="shortName() && (shortName() | translate)"
        [value]="selected()"
        (ionChange)="selectedChange.emit($event.detail.value)"
      >
        @for (type of types; track type) {
          <ion-select-option [value]="type">{{ names[type] | translate }}</ion-select-option>
        }
      </ion-select>
    </kit-form-field>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StockExchangeTypeComponent {
  readonly selected = input<StockExchangeType | null>();
  readonly hasError = input(false);
  readonly selectedChange = output<StockExchangeType>();

  /**
   * The options appear in the order in which the enum declares its members.
   */
  protected readonly types = Object.values(StockExchangeType);
  protected readonly names = STOCK_EXCHANGE_TYPE_NAMES;
  /**
   * Without a selection there is no short name, and the select shows its placeholder.
   */
  protected readonly shortName = computed(() => {
    const type = this.selected();
    return type ? SHORT_NAMES[type] : '';
  });
}
