import type { Injector } from '@angular/core';
import { PortalService } from './portal.service';

/** The base of every portal's module: makes it known under the portal's name. */
export abstract class PortalRegistrationBase {
  constructor(injector: Injector, portalName: string) {
    injector.get(PortalService).registerPortal(portalName, injector);
  }
}
