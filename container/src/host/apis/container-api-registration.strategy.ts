import { inject, Injectable, NgZone } from '@angular/core';
import {
  type ApiIdentifier,
  type ApiRegistrationStrategy,
  externalizeApi,
  internalizeApi,
  NotLoadedError,
} from '@tx-q7700/corvelle-sdk';

/** Stores all APIs of the page in two forms: one for the container, one for feature applications. */
@Injectable({ providedIn: 'root' })
export class ContainerApiRegistrationStrategy implements ApiRegistrationStrategy {
  private readonly zone = inject(NgZone);
  private readonly internalApis = new Map<string, object>();
  private readonly externalApis = new Map<string, object>();

  /** Registers an API that the container serves. */
  registerApi<T extends object>({ id }: ApiIdentifier<T>, api: T): void {
    this.internalApis.set(id, api);
    this.externalApis.set(id, externalizeApi(this.zone, api));
  }

  /** Registers an API that a feature application serves. */
  registerExternalApi<T extends object>({ id }: ApiIdentifier<T>, api: T): void {
    this.internalApis.set(id, internalizeApi(this.zone, api));
    this.externalApis.set(id, api);
  }

  hasRegisteredApi({ id }: ApiIdentifier): boolean {
    return this.internalApis.has(id);
  }

  getInternalApi<T extends object>({ id }: ApiIdentifier<T>): T | undefined {
    return this.internalApis.get(id) as T | undefined;
  }

  getExternalApi<T extends object>({ id }: ApiIdentifier<T>): T | undefined {
    return this.externalApis.get(id) as T | undefined;
  }
}

export function available<T extends object>(api: T | undefined, { id }: ApiIdentifier<T>): T {
  if (!api)
    throw new NotLoadedError(`API not available: ${id}. Does a background.ts register it, or a manifest name it?`);
  return api;
}
