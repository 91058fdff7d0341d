import { inject, Injectable } from '@angular/core';
import { HttpHeaderService, ParameterizedBffClient } from '@tx-q7700/corvelle-sdk';
import { map, type Observable } from 'rxjs';
import type { AccountSetting } from './contract';

const PATH = '/cvx/micro/accounts/orderandvisibility';

@Injectable({ providedIn: 'root' })
export class AccountSettingsService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);

  getAccountSettings(): Observable<AccountSetting[]> {
    return this.gateway
      .get<AccountSetting[] | null>(PATH, {
        headers: this.headers.getVersionHeader('4.0'),
        params: { 'include-external-accounts': 'true' },
      })
      .pipe(map((settings) => settings ?? []));
  }

  saveAccountSettings(settings: readonly AccountSetting[]): Observable<unknown> {
    return this.gateway.post(PATH, settings, { headers: this.headers.getVersionHeader('1.0') });
  }
}
