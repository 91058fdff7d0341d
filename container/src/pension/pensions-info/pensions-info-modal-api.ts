import { inject, Injectable, Injector, NgModule } from '@angular/core';
import { ApiRegistrationService, PressService } from '@tx-q7700/corvelle-sdk';
import { PENSIONS_INFO_MODAL_API, type PensionsInfoModalApi } from '@tx-q7700/corvelle-sdk/host-apis';

@Injectable({ providedIn: 'root' })
export class PensionsInfoModalApiService implements PensionsInfoModalApi {
  private readonly injector = inject(Injector);
  private readonly presses = inject(PressService);

  private updating?: Promise<boolean>;

  /** False leaves out the customer's adviser. A second press starts no second update. */
  openPensionsInfoModal(offersAdvisor?: boolean): Promise<boolean> {
    this.updating ??= this.update(offersAdvisor).finally(() => (this.updating = undefined));
    return this.updating;
  }

  private async update(offersAdvisor?: boolean): Promise<boolean> {
    const service = await this.presses.whileHere(import('./pensions-info-update.service'));
    return !!service && this.injector.get(service.PensionsInfoUpdateService).update(offersAdvisor !== false);
  }
}

@NgModule()
export class PensionHostApiModule {
  constructor() {
    inject(ApiRegistrationService).registerApi(PENSIONS_INFO_MODAL_API, inject(PensionsInfoModalApiService));
  }
}
