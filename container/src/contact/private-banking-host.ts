import { inject, NgModule } from '@angular/core';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { PRIVATE_BANKING_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { of } from 'rxjs';

/** No customer belongs to private banking unless an application of that bank says so. */
@NgModule()
export class PrivateBankingHostModule {
  constructor() {
    inject(ApiRegistrationService).registerApi(PRIVATE_BANKING_API, { isPrivateBanking: () => of(false) });
  }
}
