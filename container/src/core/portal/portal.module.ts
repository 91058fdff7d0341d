/*
 * Connects the portal parts: creating the module registers the shared `PortalService` under
 * `PORTAL_API`, and `forRoot` supplies the configuration that this service reads through
 * `PORTALS`.
 */
import { inject, type ModuleWithProviders, NgModule } from '@angular/core';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { PORTAL_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { PORTALS, type PortalsConfig } from './contract';
import { PortalAvailableDirective } from './portal-available.directive';
import { PortalComponent } from './portal.component';
import { PortalService } from './portal.service';

/** Exports the portal elements, and offers the portals to feature applications. */
@NgModule({
  imports: [PortalAvailableDirective, PortalComponent],
  exports: [PortalAvailableDirective, PortalComponent],
})
export class PortalModule {
  constructor() {
    inject(ApiRegistrationService).registerApi(PORTAL_API, inject(PortalService));
  }

  /**
   * `PortalService` lives in the root injector, so the result must be imported where its providers
   * reach that injector.
   */
  static forRoot(portals: PortalsConfig): ModuleWithProviders<PortalModule> {
    return { ngModule: PortalModule, providers: [{ provide: PORTALS, useValue: portals }] };
  }
}
