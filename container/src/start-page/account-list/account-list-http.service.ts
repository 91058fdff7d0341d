import { inject, Injectable } from '@angular/core';
import { HttpHeaderService, ParameterizedBffClient } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import type { AccountListItem, ExternalAccountItem } from './account-list-item';

const PATH = 'cvx/micro/accounts/frontpage';

@Injectable({ providedIn: 'root' })
export class AccountListHttpService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService).getVersionHeader('1.0');

  fetchAccountList(): Observable<readonly AccountListItem[] | null> {
    return this.gateway.get(`${PATH}/accountlist`, { headers: this.headers });
  }

  /** Balance and status of accounts in other banks, which take their time. */
  fetchExternalAccountDetails(): Observable<readonly ExternalAccountItem[] | null> {
    return this.gateway.get(`${PATH}/external-accounts`, { headers: this.headers });
  }
}
