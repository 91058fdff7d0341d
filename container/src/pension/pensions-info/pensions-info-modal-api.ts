/*
 * Registers an API that starts an update of the customer's pensions. The service behind it loads
 * the update code on demand and hands it a check of whether the press is still the newest.
 */
import { inject, Injectable, Injector, NgModule } from '@angular/core';
import { ApiRegistrationService, PressService } from '@tx-q7700/corvelle-sdk';
import { PENSIONS_INFO_MODAL_API, type PensionsInfoModalApi } from '@tx-q7700/corvelle-sdk/host-apis';

@Injectable({ providedIn: 'root' })
export class PensionsInfoModalApiService implements PensionsInfoModalApi {
  private readonly injector = inject(Injector);
  private readonly presses = inject(PressService);

  private newest?: symbol;

  /**
   * With `offersAdvisor` false, the customer isn't asked whether to tell his adviser. A new press cancels the earlier
   * one.
   */
  async openPensionsInfoModal(offersAdvisor?: boolean): Promise<boolean> {
    // Symbols are unique: after presses A and B, `isNewest()` is false for A and true for B.
    const press = (this.newest = Symbol());
    const isNewest = () => press === this.newest;
    const service = await this.presses.unlessCustomerLeft(import('./pensions-info-update.service'));
    if (!service || !isNewest()) return false;
    // An omitted argument counts as true; only an explicit false suppresses the offer.
    return this.injector.get(service.PensionsInfoUpdateService).update(offersAdvisor !== false, isNewest);
  }
}

@NgModule()
export class PensionHostApiModule {
  constructor() {
    inject(ApiRegistrationService).registerApi(PENSIONS_INFO_MODAL_API, inject(PensionsInfoModalApiService));
  }
}
