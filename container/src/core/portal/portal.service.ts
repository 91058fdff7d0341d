import { createNgModule, inject, Injectable, Injector, type ProviderToken } from '@angular/core';
import type { PortalApi } from '@tx-q7700/corvelle-sdk/host-apis';
import { PORTALS } from './contract';

/** Finds portals by name, and loads their modules when they are first used. */
@Injectable({ providedIn: 'root' })
export class PortalService implements PortalApi {
  private readonly portals = inject(PORTALS);
  private readonly injector = inject(Injector);
  private readonly loads = new Map<string, Promise<void>>();

  /** The injector of each portal's module, by the portal's name. */
  readonly loadedModules = new Map<string, Injector>();

  registerPortal(name: string, injector: Injector): void {
    if (this.loadedModules.has(name)) return;
    this.loadedModules.set(name, injector);
    this.loads.set(name, Promise.resolve());
  }

  isPortalAvailable(name: string): boolean {
    return Object.hasOwn(this.portals, name);
  }

  loadModule(name: string): Promise<void> {
    const present = this.loads.get(name);
    if (present) return present;
    const load = this.createModule(name);
    this.loads.set(name, load);
    // After a failure, the next call tries again.
    load.catch(() => this.loads.delete(name));
    return load;
  }

  async getPortalPublicService<T>(name: string, token: ProviderToken<T>): Promise<T | undefined> {
    await this.loadModule(name);
    return this.loadedModules.get(name)?.get(token, undefined, { optional: true }) ?? undefined;
  }

  private async createModule(name: string): Promise<void> {
    if (!this.isPortalAvailable(name)) return;
    const module = await this.portals[name].portalRootModule?.();
    // The portal's route may already have created the module.
    if (module && !this.loadedModules.has(name)) createNgModule(module, this.injector);
  }
}
