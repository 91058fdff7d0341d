import type { Provider } from '@angular/core';
import { provideStore } from '@ngrx/store';
import { provideSdkTesting, type SdkTestingOptions } from '@tx-q7700/corvelle-sdk/testing';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { initialWealthState, WEALTH_SLICE, type WealthState } from './contract';
import { features } from './features';

export interface MyFinancesTestingOptions extends SdkTestingOptions {
  /** The part of the store's state that differs from the initial state. */
  state?: Partial<WealthState>;
  /** The width of the window, in px. */
  width?: number;
}

/**
 * The providers that any screen of the application needs in a test. `FakeOverlays` and `FakeGateway` replace the
 * container and the gateway.
 */
export function provideMyFinancesTesting({ state, width = 1280, ...options }: MyFinancesTestingOptions = {}) {
  return [
    provideKitTesting({ width }),
    provideSdkTesting(options),
    provideStore(features.slices, {
      initialState: { [WEALTH_SLICE]: { ...initialWealthState, ...state } },
    }),
    features.providers as Provider[],
  ];
}
