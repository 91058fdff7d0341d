import type { Injector } from '@angular/core';
import { PortalService } from './portal.service';

/** The base class of every portal's module. Registers the module under the portal's name. */
export abstract class PortalRegistrationBase {
  constructor(injector: Injector, portalName: string) {
    injector.get(PortalService).registerPortal(portalName, injector);
  }
}
