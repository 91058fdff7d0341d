import { inject, Injectable, Injector } from '@angular/core';
import type { ApiAcquisitionStrategy, ApiIdentifier } from '@tx-q7700/corvelle-sdk';
import { MicroFrontendContainerService } from '../micro-frontend-container.service';
import { available, ContainerApiRegistrationStrategy } from './container-api-registration.strategy';

/** Returns APIs. If a feature application serves the API, the first call starts that application. */
@Injectable({ providedIn: 'root' })
export class ContainerApiAcquisitionStrategy implements ApiAcquisitionStrategy {
  private readonly registry = inject(ContainerApiRegistrationStrategy);
  private readonly injector = inject(Injector);

  async getApi<T extends object>(identifier: ApiIdentifier<T>): Promise<T> {
    if (!this.registry.hasRegisteredApi(identifier)) {
      // Injected when it is first used, because the service needs most of the container, which uses APIs itself.
      await this.injector.get(MicroFrontendContainerService).ensureApiAvailable(identifier);
    }
    return this.getApiSync(identifier);
  }

  getApiSync<T extends object>(identifier: ApiIdentifier<T>): T {
    return available(this.registry.getInternalApi(identifier), identifier);
  }
}
