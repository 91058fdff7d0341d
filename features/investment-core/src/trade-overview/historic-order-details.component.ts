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

/** The known details of the order for which the costs were calculated. */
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
      'investment.costs.historic-details.order-details.security': assetName,
      'investment.costs.historic-details.order-details.isin': isin,
      'investment.costs.historic-details.order-details.type':
        buySell && (this.translate.instant(this.flowTypes.transform(buySell)) as string),
      'investment.costs.historic-details.order-details.quantity': this.numbers.formatNumber(quantity, '1.0-9'),
      'investment.costs.historic-details.order-details.price': amount(price),
      'investment.costs.historic-details.order-details.market-value': amount(marketValue),
      'investment.costs.historic-details.order-details.net-value': amount(netValue),
      'investment.costs.historic-details.order-details.custody-account': account(details.custodyAccount),
      'investment.costs.historic-details.order-details.account': account(details.account),
      'investment.costs.historic-details.order-details.date': this.dates.transform(time),
      'investment.costs.historic-details.order-details.time': this.times.transform(time),
    };
    return Object.entries(values).flatMap(([key, value]) =>
      value ? [{ key: this.translate.instant(key) as string, values: [value] }] : [],
    );
  }
}
