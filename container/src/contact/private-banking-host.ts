import { inject, NgModule } from '@angular/core';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { PRIVATE_BANKING_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { of } from 'rxjs';

/**
 * By default no customer belongs to private banking. The application of a bank with private banking registers its own
 * answer.
 */
@NgModule()
export class PrivateBankingHostModule {
  constructor() {
    inject(ApiRegistrationService).registerApi(PRIVATE_BANKING_API, { isPrivateBanking: () => of(false) });
  }
}
