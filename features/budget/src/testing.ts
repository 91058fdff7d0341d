import type { Provider } from '@angular/core';
import type { PermissionsApi, TransactionsApi } from '@tx-q7700/corvelle-sdk/host-apis';
import { PERMISSIONS_API, TRANSACTIONS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { provideApi, provideSdkTesting, type SdkTestingOptions } from '@tx-q7700/corvelle-sdk/testing';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { NEVER, of } from 'rxjs';
import { features } from './features';

export interface BudgetTestingOptions extends SdkTestingOptions {
  /** Of the window, in px. */
  width?: number;
  permissions?: Partial<PermissionsApi>;
  transactions?: Partial<TransactionsApi>;
}

/** What any screen of the application finds around it; `FakeOverlays` and `FakeGateway` stand for the outside. */
export function provideBudgetTesting({
  width = 1280,
  permissions,
  transactions,
  ...options
}: BudgetTestingOptions = {}): Provider[] {
  return [
    provideKitTesting({ width }),
    provideSdkTesting(options),
    provideApi(PERMISSIONS_API, {
      hasValidPermission: () => of(true),
      ...permissions,
    }),
    provideApi(TRANSACTIONS_API, { getTransactionCategoryChangedEvent: () => NEVER, ...transactions }),
    features.providers as Provider[],
  ];
}
