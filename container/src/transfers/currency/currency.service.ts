import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { GatewayClient, HttpHeaderService } from '../../core/contract';
import type { Currencies } from './currency.store';

@Injectable({ providedIn: 'root' })
export class CurrencyService {
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService);

  getCurrencies(): Observable<Currencies> {
    return this.gateway.get('cvx/micro/currency/currencies', this.headers.getVersionHeaderAsObject('1'));
  }
}
