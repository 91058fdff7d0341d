/*
 * Exchanges APIs between a feature application and the container: one map collects what the
 * application offers, others hold what it has obtained. `getApi` and `getApiSync` both end in
 * `keep`, which stores one wrapped object for each id. So callers share the same object, whichever
 * way it was obtained first.
 */
import { inject, Injectable, NgZone } from '@angular/core';
import type { ApiAcquisitionStrategy, ApiRegistrationStrategy } from '../apis/api-strategies';
import { internalizeApi } from '../apis/zones';
import type { ApiIdentifier } from '../host-apis/api-identifier';
import { STATIC_MODULE_PROPS } from './module-props';

/** Collects the APIs of a feature application until it has started. Then the container takes them. */
@Injectable({ providedIn: 'root' })
export class MicroFrontendApiRegistrationStrategy implements ApiRegistrationStrategy {
  readonly registeredApis = new Map<string, object>();

  registerApi<T extends object>({ id }: ApiIdentifier<T>, implementation: T): void {
    // A second registration with the same id replaces the first.
    this.registeredApis.set(id, implementation);
  }
}

/** Gets each API from the container once. Its streams emit in the application's zone. */
@Injectable({ providedIn: 'root' })
export class MicroFrontendApiAcquisitionStrategy implements ApiAcquisitionStrategy {
  private readonly host = inject(STATIC_MODULE_PROPS).acquireApi;
  private readonly zone = inject(NgZone);
  private readonly proxiedApis = new Map<string, object>();
  private readonly proxiedApiPromises = new Map<string, Promise<object>>();

  async getApi<T extends object>(identifier: ApiIdentifier<T>): Promise<T> {
    const { id } = identifier;
    if (!this.proxiedApis.has(id)) {
      // Nothing is awaited between the check and `set`, so callers that arrive meanwhile wait for
      // the same request.
      if (!this.proxiedApiPromises.has(id)) this.proxiedApiPromises.set(id, this.acquire(identifier));
      await this.proxiedApiPromises.get(id);
    }
    return this.proxiedApis.get(id) as T;
  }

  getApiSync<T extends object>(identifier: ApiIdentifier<T>): T {
    // If the container throws, nothing is stored, and the next call asks again.
    return this.keep(identifier, () => this.zone.runOutsideAngular(() => this.host.getApiSync(identifier)));
  }

  private async acquire<T extends object>(identifier: ApiIdentifier<T>): Promise<T> {
    try {
      const api = await this.zone.runOutsideAngular(() => this.host.getApi(identifier));
      // `getApiSync` may have stored this API during the wait. `keep` then returns the stored
      // object and drops `api`.
      return this.keep(identifier, () => api);
    } finally {
      // After a failure, the next call tries again.
      this.proxiedApiPromises.delete(identifier.id);
    }
  }

  private keep<T extends object>({ id }: ApiIdentifier<T>, take: () => T): T {
    if (!this.proxiedApis.has(id)) this.proxiedApis.set(id, internalizeApi(this.zone, take()));
    return this.proxiedApis.get(id) as T;
  }
}
