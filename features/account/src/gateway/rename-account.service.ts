import { inject, Injectable } from '@angular/core';
import { HttpHeaderService, ParameterizedBffClient, record, understand, yesOrNo } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';

const PATH = 'cvx/micro/accounts';

@Injectable({ providedIn: 'root' })
export class RenameAccountService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService).getVersionHeader('1.0');

  isEditNameAllowed(publicId: string): Observable<{ editNameAllowed: boolean }> {
    return this.gateway
      .get(`${PATH}/{publicId}/editNameAllowed`, { headers: this.headers, pathParams: { publicId } })
      .pipe(understand(record<{ editNameAllowed: boolean }>({ editNameAllowed: yesOrNo })));
  }

  renameAccount({ publicId, accountName }: { publicId: string; accountName: string }): Observable<unknown> {
    return this.gateway.patch(
      `${PATH}/{publicId}`,
      { name: accountName },
      { headers: this.headers, pathParams: { publicId } },
    );
  }
}
