import { inject, Injectable } from '@angular/core';
import { HttpHeaderService, ParameterizedBffClient } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import type { Account, AccountDetails } from './contract';

const PATH = '/cvx/micro/accounts';

@Injectable({ providedIn: 'root' })
export class AccountDetailsService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);

  getAccount(publicId: string): Observable<Account> {
    return this.gateway.get(`${PATH}/{encodedPublicId}`, {
      headers: this.headers.getVersionHeader('1.0'),
      pathParams: { encodedPublicId: publicId },
    });
  }

  getAccountDetails(publicId: string): Observable<AccountDetails> {
    return this.gateway.get(`${PATH}/{encodedPublicId}/details`, {
      headers: this.headers.getVersionHeader('6.0'),
      pathParams: { encodedPublicId: publicId },
    });
  }
}
