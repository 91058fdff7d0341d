import { provideStore } from '@ngrx/store';
import { APP_INFO_API, BANK_INFO_API } from '@tx-q7700/corvelle-sdk';
import { provideApi, provideSdkTesting, type SdkTestingOptions } from '@tx-q7700/corvelle-sdk/testing';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { initialState, type RiskInsuranceState } from './contract';
import { reducers } from './data/reducers';

export interface RiskInsuranceTestingOptions extends SdkTestingOptions {
  /** What the store holds at the start, beside the initial state. */
  state?: Partial<RiskInsuranceState>;
  role?: 'customer' | 'advisor';
  bankNumber?: number;
  /** The width of the window, in px. */
  width?: number;
}

/** What any screen of the application finds around it; `FakeOverlays` and `FakeGateway` stand for the outside. */
export function provideRiskInsuranceTesting({
  state,
  role = 'customer',
  bankNumber = 1,
  width = 1280,
  ...options
}: RiskInsuranceTestingOptions = {}) {
  return [
    provideKitTesting({ width }),
    provideSdkTesting(options),
    provideApi(APP_INFO_API, { getRole: () => role }),
    provideApi(BANK_INFO_API, { getBankNumber: () => bankNumber }),
    provideStore(reducers, { initialState: { ...initialState, ...state } }),
  ];
}
