import { inject, Injectable } from '@angular/core';
import type { ApiIdentifier } from '../host-apis/api-identifier';
import { API_REGISTRATION_STRATEGY } from './api-strategies';

/** Offers APIs to the other applications. */
@Injectable({ providedIn: 'root' })
export class ApiRegistrationService {
  private readonly strategy = inject(API_REGISTRATION_STRATEGY);

  /** Offers an API. A feature application calls this in the constructor of its root module. */
  registerApi<T extends object>(identifier: ApiIdentifier<T>, implementation: T): void {
    this.strategy.registerApi(identifier, implementation);
  }
}
