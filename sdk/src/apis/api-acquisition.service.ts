import { inject, Injectable } from '@angular/core';
import type { ApiIdentifier } from '../host-apis/api-identifier';
import { API_ACQUISITION_STRATEGY } from './api-strategies';

/** Gets the APIs that other applications offer. */
@Injectable({ providedIn: 'root' })
export class ApiAcquisitionService {
  private readonly strategy = inject(API_ACQUISITION_STRATEGY);

  /** Returns the API after loading the application that serves it. */
  getApi<T extends object>(identifier: ApiIdentifier<T>): Promise<T> {
    return this.strategy.getApi(identifier);
  }

  /** Returns the API at once. Throws if the application that serves it has not been loaded. */
  getApiSync<T extends object>(identifier: ApiIdentifier<T>): T {
    return this.strategy.getApiSync(identifier);
  }
}
