import { inject, Injectable, Injector } from '@angular/core';
import type { ApiAcquisitionStrategy, ApiIdentifier } from '@tx-q7700/corvelle-sdk';
import { MicroFrontendContainerService } from '../micro-frontend-container.service';
import { available, ContainerApiRegistrationStrategy } from './container-api-registration.strategy';

/** Gives APIs, and starts the application that serves one when it is first asked for. */
@Injectable({ providedIn: 'root' })
export class ContainerApiAcquisitionStrategy implements ApiAcquisitionStrategy {
  private readonly registry = inject(ContainerApiRegistrationStrategy);
  private readonly injector = inject(Injector);

  async getApi<T extends object>(identifier: ApiIdentifier<T>): Promise<T> {
    if (!this.registry.hasRegisteredApi(identifier)) {
      // Asks for the service only now, since it needs most of the container, which asks for APIs itself.
      await this.injector.get(MicroFrontendContainerService).ensureApiAvailable(identifier);
    }
    return this.getApiSync(identifier);
  }

  getApiSync<T extends object>(identifier: ApiIdentifier<T>): T {
    return available(this.registry.getInternalApi(identifier), identifier);
  }
}
