import type { Injector, ProviderToken } from '@angular/core';
import { ApiIdentifier } from './api-identifier';

/** Portals: modules of the container that others embed by name. */
export interface PortalApi {
  /** Records a portal's module once it exists. */
  registerPortal(name: string, injector: Injector): void;
  isPortalAvailable(name: string): boolean;
  /** Loads the portal's module; calls that overlap share one load. */
  loadModule(name: string): Promise<void>;
  /** A service of the portal's module, or nothing when there is none. */
  getPortalPublicService<T>(name: string, token: ProviderToken<T>): Promise<T | undefined>;
}

export const PORTAL_API = new ApiIdentifier<PortalApi>('portalApi');
