/*
 * Binds the tokens of the contract to the services behind them: clients of the host's APIs or, in
 * mock mode, their mocks. An app initializer fills a shared object with the mocks before the
 * application starts. The factories look into that object when a service is first injected, and
 * take the real client for whatever they don't find there.
 */
import {
  type EnvironmentProviders,
  inject,
  Injectable,
  InjectionToken,
  type Provider,
  provideAppInitializer,
} from '@angular/core';
import { ApiAcquisitionService, BANK_INFO_API, LinkingService, LinkType } from '@tx-q7700/corvelle-sdk';
import { PERMISSIONS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { from, switchMap } from 'rxjs';
import {
  BANK_CONFIG,
  BROWSER_API_TOKEN,
  type BrowserService,
  type MockServices,
  OPERATION_SERVICE,
  PERMISSION_SERVICE,
  type PermissionService,
  SIGN_SERVICE,
} from '../contract';
import { OperationClient } from '../operations/operation-client';
import { SignApiClient } from '../operations/sign-api-client';

@Injectable({ providedIn: 'root' })
class BrowserWindow implements BrowserService {
  private readonly links = inject(LinkingService);

  open(url: string): void {
    void this.links.open(url, LinkType.HttpNewWindow);
  }

  close(): void {
    // Does nothing: the customer closes the new window himself.
  }
}

@Injectable({ providedIn: 'root' })
class PermissionClient implements PermissionService {
  private readonly apis = inject(ApiAcquisitionService);

  /**
   * Fetches the API at each call. If it can't be fetched, the observable fails, and the caller has
   * to handle that.
   */
  validatePermission: PermissionService['validatePermission'] = (group) =>
    from(this.apis.getApi(PERMISSIONS_API)).pipe(switchMap((api) => api.validatePermission(group)));
}

/** In mock mode, `loadMockServices` fills it before the application starts. Otherwise it stays empty. */
const MOCK_SERVICES = new InjectionToken<Partial<MockServices>>('MockServices', { factory: () => ({}) });

async function loadMockServices(): Promise<void> {
  // Both `inject` calls must stay before the first `await`, because the injection context ends
  // there.
  const services = inject(MOCK_SERVICES);
  const props = inject(STATIC_MODULE_PROPS);
  if (!props.mockEnabled) return;
  // Imported on demand, so the mocks are loaded in mock mode only.
  const { createMockServices } = await import('../mock/services');
  // Fills the existing object instead of replacing it, since the factories below read the same
  // one.
  Object.assign(services, createMockServices(props));
}

/** Provides the services that the steps inject by the tokens in `contract`. */
export const services: (Provider | EnvironmentProviders)[] = [
  provideAppInitializer(loadMockServices),
  {
    provide: OPERATION_SERVICE,
    // The real client is created only if there is no mock for it.
    useFactory: () => inject(MOCK_SERVICES).operations ?? inject(OperationClient),
  },
  { provide: SIGN_SERVICE, useFactory: () => inject(MOCK_SERVICES).sign ?? inject(SignApiClient) },
  { provide: PERMISSION_SERVICE, useFactory: () => inject(MOCK_SERVICES).permission ?? inject(PermissionClient) },
  {
    provide: BANK_CONFIG,
    // Read synchronously, so the host's API must be available by the time a step first injects the
    // config.
    useFactory: () => inject(ApiAcquisitionService).getApiSync(BANK_INFO_API).getInternationalPaymentConfig(),
  },
  { provide: BROWSER_API_TOKEN, useExisting: BrowserWindow },
];
