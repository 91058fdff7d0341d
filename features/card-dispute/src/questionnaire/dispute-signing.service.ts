import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { SIGN_API, type SignResult } from '@tx-q7700/corvelle-sdk/host-apis';
import { firstValueFrom, type Observable } from 'rxjs';
import { DisputeGateway } from '../gateway/dispute-gateway';

/** Has the customer declare on faith and honour that what he says is true. */
@Injectable({ providedIn: 'root' })
export class DisputeSigningService {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly gateway = inject(DisputeGateway);
  private readonly texts = inject(TranslateService);

  getSignId(publicId: string, transactionId: string): Observable<{ signId: string }> {
    return this.gateway.get('/{publicId}/{transactionId}/signid', { pathParams: { publicId, transactionId } });
  }

  /** Rejects when the customer's session ends meanwhile. */
  async startSigning(signId: string): Promise<SignResult> {
    const sign = await this.apis.getApi(SIGN_API);
    return firstValueFrom(sign.startSign({ title: this.texts.instant('signing.sign-title'), signId }));
  }
}
