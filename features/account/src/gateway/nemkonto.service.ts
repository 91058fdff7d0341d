import { inject, Injectable } from '@angular/core';
import { HttpHeaderService, ParameterizedBffClient } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import type { NemkontoAccounts } from './contract';

const PATH = 'cvx/micro/accounts/nemkonto';

@Injectable({ providedIn: 'root' })
export class NemkontoService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService).getVersionHeader('1.0');

  getNemkontoAccounts(): Observable<NemkontoAccounts> {
    return this.gateway.get(PATH, { headers: this.headers });
  }

  setNemkonto(publicId: string): Observable<unknown> {
    return this.gateway.patch(`${PATH}/{publicId}`, {}, { headers: this.headers, pathParams: { publicId } });
  }
}
