import { inject, Injectable } from '@angular/core';
import {
  HttpHeaderService,
  ParameterizedBffClient,
  type Read,
  record,
  understand,
  whole,
  yesOrNo,
} from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import type { AccountSetting } from './contract';

const PATH = '/cvx/micro/accounts/orderandvisibility';

/** The app sends the complete list back, so reading fails if a row is missing or can't be read. */
const settings: Read<AccountSetting[]> = whole(
  record<AccountSetting>({
    isVisible: yesOrNo,
    shadowAccounts: (parts, place) => (parts ? settings(parts, place) : undefined),
  }),
);

@Injectable({ providedIn: 'root' })
export class AccountSettingsService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);

  getAccountSettings(): Observable<AccountSetting[]> {
    return this.gateway
      .get(PATH, {
        headers: this.headers.getVersionHeader('4.0'),
        params: { 'include-external-accounts': 'true' },
      })
      .pipe(understand(settings));
  }

  saveAccountSettings(list: readonly AccountSetting[]): Observable<unknown> {
    return this.gateway.post(PATH, list, { headers: this.headers.getVersionHeader('1.0') });
  }
}
