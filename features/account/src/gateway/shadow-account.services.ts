import { inject, Injectable } from '@angular/core';
import { HttpHeaderService, ParameterizedBffClient } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';

const PATH = 'cvx/micro/accounts/shadowaccount/';

export interface NewShadowAccount {
  accountPublicId: string;
  shadowAccountName: string;
}

export interface RenamedShadowAccount {
  shadowAccountPublicId: string;
  shadowAccountName: string;
}

@Injectable({ providedIn: 'root' })
export class CreateShadowAccountService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService).getVersionHeader('1.0');

  createShadowAccount({ accountPublicId, shadowAccountName }: NewShadowAccount): Observable<unknown> {
    return this.gateway.post(
      `${PATH}{accountPublicId}/create`,
      { shadowAccountName },
      {
        headers: this.headers,
        pathParams: { accountPublicId },
      },
    );
  }
}

@Injectable({ providedIn: 'root' })
export class RenameShadowAccountService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService).getVersionHeader('1.0');

  renameShadowAccount({ shadowAccountPublicId, shadowAccountName }: RenamedShadowAccount): Observable<unknown> {
    return this.gateway.post(
      `${PATH}{shadowAccountPublicId}/rename`,
      { shadowAccountName },
      { headers: this.headers, pathParams: { shadowAccountPublicId } },
    );
  }
}
