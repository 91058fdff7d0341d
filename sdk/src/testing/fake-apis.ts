import { inject, Injectable, InjectionToken, type Provider } from '@angular/core';
import type { ApiAcquisitionStrategy } from '../apis/api-strategies';
import type { ApiIdentifier } from '../host-apis/api-identifier';

const FAKE_APIS = new InjectionToken<readonly { id: string; fake: object }[]>('FakeApis');

/** Provides an API of another application. If there are two with the same id, the last one wins. */
export function provideApi<T extends object>({ id }: ApiIdentifier<T>, fake: Partial<T>): Provider {
  return { provide: FAKE_APIS, multi: true, useValue: { id, fake } };
}

/** Returns only the APIs from `provideApi`. */
@Injectable({ providedIn: 'root' })
export class FakeApiAcquisitionStrategy implements ApiAcquisitionStrategy {
  private readonly apis = new Map(inject(FAKE_APIS, { optional: true })?.map(({ id, fake }) => [id, fake]));

  async getApi<T extends object>(identifier: ApiIdentifier<T>): Promise<T> {
    return this.getApiSync(identifier);
  }

  getApiSync<T extends object>({ id }: ApiIdentifier<T>): T {
    if (!this.apis.has(id)) throw new Error(`API not available: ${id}`);
    return this.apis.get(id) as T;
  }
}
