import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import {
  type AccountNumber,
  type Amount,
  AmountService,
  DateOnlyPipe,
  formatAccountNumber,
  FormatNumberService,
  TimeOnlyPipe,
} from '@tx-q7700/corvelle-sdk';
import { type KeyValueItem, KitKeyValues } from '@tx-q7700/kit';
import type { AccountIdentifier } from '../contract';
import { AmountFormats } from '../shell';
import { TradeFlowTypeKeyPipe } from '../kit';
import type { HistoricOrderDetails } from './cost-inquiries';

/** The order that costs were calculated for, as far as it is known. */
@Component({
  selector: 'cx3-historic-order-details',
  imports: [KitKeyValues],
  providers: [DateOnlyPipe, TimeOnlyPipe, TradeFlowTypeKeyPipe],
  template: '<kit-key-values [items]="rows()" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HistoricOrderDetailsComponent {
  private readonly amounts = inject(AmountService);
  private readonly dates = inject(DateOnlyPipe);
  private readonly flowTypes = inject(TradeFlowTypeKeyPipe);
  private readonly numbers = inject(FormatNumberService);
  private readonly times = inject(TimeOnlyPipe);
  private readonly translate = inject(TranslateService);

  readonly details = input.required<HistoricOrderDetails>();
  protected readonly rows = computed(() => this.rowsOf(this.details()));

  private rowsOf(details: HistoricOrderDetails): KeyValueItem[] {
    const { assetName, isin, buySell, quantity, price, marketValue, netValue, inquiryTime } = details;
    const time = inquiryTime?.epochMilli;
    const amount = (value: Amount | undefined) => value && this.amounts.formatAmount(value, AmountFormats[0]);
    const account = (value: AccountIdentifier | undefined) =>
      value && formatAccountNumber(value as unknown as AccountNumber);
    const values: Record<string, string | undefined> = {
      security: assetName,
      isin,
      type: this.translate.instant(this.flowTypes.transform(buySell)) as string,
      quantity: this.numbers.formatNumber(quantity, '1.0-9'),
      price: amount(price),
      'market-value': amount(marketValue),
      'net-value': amount(netValue),
      'custody-account': account(details.custodyAccount),
      account: account(details.account),
      date: this.dates.transform(time),
      time: this.times.transform(time),
    };
    return Object.entries(values).flatMap(([name, value]) => {
      const key = this.translate.instant(`investment.costs.historic-details.order-details.${name}`) as string;
      return value ? [{ key, values: [value] }] : [];
    });
  }
}
