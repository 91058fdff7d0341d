import type { Provider } from '@angular/core';
import { provideStore } from '@ngrx/store';
import { provideSdkTesting, type SdkTestingOptions } from '@tx-q7700/corvelle-sdk/testing';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { initialWealthState, WEALTH_SLICE, type WealthState } from './contract';
import { features } from './features';

export interface MyFinancesTestingOptions extends SdkTestingOptions {
  /** What the store holds at the start, beside the initial state. */
  state?: Partial<WealthState>;
  /** The width of the window, in px. */
  width?: number;
}

/** What any screen of the application finds around it; `FakeOverlays` and `FakeGateway` stand for the outside. */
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
