import { inject, Injectable } from '@angular/core';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { SIGN_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { from, switchMap } from 'rxjs';
import type { SignService } from '../contract';

/** Lets the app that contains this application ask the customer to sign. */
@Injectable({ providedIn: 'root' })
export class SignApiClient implements SignService {
  private readonly apis = inject(ApiAcquisitionService);

  startSign: SignService['startSign'] = (request) =>
    from(this.apis.getApi(SIGN_API)).pipe(switchMap((api) => api.startSign(request)));
}
