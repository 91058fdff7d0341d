import { inject, type Provider } from '@angular/core';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { SigningService, type SignRequest } from '../session/contract';

/** Provides the APIs of other applications that payments use. Signing goes through the actions of the store. */
export const providePaymentApis = (emitAccountsChangedEvent: (event: object) => void = () => undefined): Provider => ({
  provide: ApiAcquisitionService,
  useFactory: () => {
    const signing = inject(SigningService);
    const startSign = (request: SignRequest) => signing.sign(request);
    return { getApi: async () => ({ emitAccountsChangedEvent, startSign }) };
  },
});
