import { inject, Injectable } from '@angular/core';
import { instant, list, maybe, number, record, text, understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { GatewayClient, HttpHeaderService } from '../../core/contract';
import type { Currencies, Currency } from './currency.store';

const answer = record<Currencies>({
  currencies: list(record<Currency>({ countryCode: text, code: text, meanRate: maybe(number) })),
  updated: maybe(instant),
});

@Injectable({ providedIn: 'root' })
export class CurrencyService {
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService);

  getCurrencies(): Observable<Currencies> {
    return this.gateway
      .get('cvx/micro/currency/currencies', this.headers.getVersionHeaderAsObject('1'))
      .pipe(understand(answer));
  }
}
