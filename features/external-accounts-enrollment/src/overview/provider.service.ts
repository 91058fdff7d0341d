import { inject, Injectable } from '@angular/core';
import {
  HttpHeaderService,
  id,
  list,
  maybe,
  needed,
  number,
  ParameterizedBffClient,
  record,
  text,
  understand,
  whole,
  yesOrNo,
} from '@tx-q7700/corvelle-sdk';
import { defer, map, type Observable } from 'rxjs';
import { EXTERNAL_ACCOUNTS_PATH } from '../external-accounts-path';

/** Another bank whose accounts the app shows. */
export interface ExternalAccountProvider {
  readonly providerId: string;
  readonly providerName: string;
  /** Empty or missing if there is no logo. */
  readonly providerLogoUrl?: string;
  /** A `ProviderStatus`, or a newer status that this version of the app doesn't know. */
  readonly providerStatus?: string | null;
  /** Missing if the accounts could not be read. */
  readonly externalAccounts?: readonly ExternalAccount[];
}
export interface ExternalAccount {
  /** True if the app shows the account. Otherwise the customer can add it. */
  readonly active: boolean;
}
export type ProviderStatus =
  | 'ALL_ACCOUNTS_ACTIVE'
  | 'MORE_ACCOUNTS_AVAILABLE'
  | 'LOGIN_RENEWAL_REQUIRED'
  | 'COMMUNICATION_ERROR'
  | 'PERMANENT_ERROR';

interface ProvidersAnswer {
  readonly providers: readonly ExternalAccountProvider[];
}
interface ActivationAnswer {
  readonly numberOfNewAccountsAdded: number;
}
const providersAnswer = record<ProvidersAnswer>({
  providers: needed(
    list(
      record<ExternalAccountProvider>({
        providerId: id,
        providerName: text,
        externalAccounts: maybe(whole(record<ExternalAccount>({ active: yesOrNo }))),
      }),
    ),
  ),
});
/** Fails unless every bank can be read, because `isRemoved` takes a missing bank for a removed one. */
const allProviders = record<{ providers: { providerId: string }[] }>({ providers: whole(record({ providerId: id })) });

@Injectable({ providedIn: 'root' })
export class ProviderService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService).getVersionHeader('1.0');

  private readonly answer$ = defer(() =>
    this.gateway.get(`${EXTERNAL_ACCOUNTS_PATH}/providers`, { headers: this.headers }),
  );

  getExternalAccountProviders(): Observable<ProvidersAnswer> {
    return this.answer$.pipe(understand(providersAnswer));
  }

  isRemoved(id: string): Observable<boolean> {
    return this.answer$.pipe(
      understand(allProviders),
      map(({ providers }) => providers.every(({ providerId }) => providerId !== id)),
    );
  }

  removeProvider(providerId: string): Observable<unknown> {
    return this.gateway.delete(`${EXTERNAL_ACCOUNTS_PATH}/provider/{providerId}`, {
      headers: this.headers,
      pathParams: { providerId },
    });
  }

  activateNewAccounts(providerId: string): Observable<ActivationAnswer> {
    return this.gateway
      .post(`${EXTERNAL_ACCOUNTS_PATH}/provider/activate-new-accounts`, { providerId }, { headers: this.headers })
      .pipe(understand(record<ActivationAnswer>({ numberOfNewAccountsAdded: number })));
  }
}
