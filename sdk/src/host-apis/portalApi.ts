import type { Injector, ProviderToken } from '@angular/core';
import { ApiIdentifier } from './api-identifier';

/** Portals: modules of the container that feature applications embed by name. */
export interface PortalApi {
  /** Stores the module of a portal after it was created. */
  registerPortal(name: string, injector: Injector): void;
  isPortalAvailable(name: string): boolean;
  /** Loads the module of a portal. Calls at the same time share one request. */
  loadModule(name: string): Promise<void>;
  /** Returns a service of the portal's module, or undefined if there is no such portal. */
  getPortalPublicService<T>(name: string, token: ProviderToken<T>): Promise<T | undefined>;
}

export const PORTAL_API = new ApiIdentifier<PortalApi>('portalApi');
