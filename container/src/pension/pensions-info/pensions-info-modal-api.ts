import { inject, Injectable, Injector, NgModule } from '@angular/core';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { PENSIONS_INFO_MODAL_API, type PensionsInfoModalApi } from '@tx-q7700/corvelle-sdk/host-apis';

@Injectable({ providedIn: 'root' })
export class PensionsInfoModalApiService implements PensionsInfoModalApi {
  private readonly injector = inject(Injector);

  private updating?: Promise<boolean>;

  /** With false the customer's adviser is left out. A second press starts no second update. */
  openPensionsInfoModal(offersAdvisor?: boolean): Promise<boolean> {
    this.updating ??= this.update(offersAdvisor).finally(() => (this.updating = undefined));
    return this.updating;
  }

  private async update(offersAdvisor?: boolean): Promise<boolean> {
    const { PensionsInfoUpdateService } = await import('./pensions-info-update.service');
    return this.injector.get(PensionsInfoUpdateService).update(offersAdvisor !== false);
  }
}

@NgModule()
export class PensionHostApiModule {
  constructor() {
    inject(ApiRegistrationService).registerApi(PENSIONS_INFO_MODAL_API, inject(PensionsInfoModalApiService));
  }
}
