import type { Provider } from '@angular/core';
import { PERMISSIONS_API, type PermissionsApi, TRANSACTIONS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { provideApi, provideSdkTesting, type SdkTestingOptions } from '@tx-q7700/corvelle-sdk/testing';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { NEVER, of } from 'rxjs';
import { features } from './features';

interface BudgetTestingOptions extends SdkTestingOptions {
  /** The width of the window in px. */
  width?: number;
  permissions?: Partial<PermissionsApi>;
}

/**
 * Provides what the application's pages need in tests. `FakeOverlays` and `FakeGateway` replace the app and the bank.
 */
export function provideBudgetTesting({ width = 1280, permissions, ...options }: BudgetTestingOptions = {}): Provider[] {
  return [
    provideKitTesting({ width }),
    provideSdkTesting(options),
    provideApi(PERMISSIONS_API, {
      hasValidPermission: () => of(true),
      ...permissions,
    }),
    provideApi(TRANSACTIONS_API, { getTransactionCategoryChangedEvent: () => NEVER }),
    features.providers as Provider[],
  ];
}
