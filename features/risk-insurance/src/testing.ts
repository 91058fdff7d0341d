import { provideStore } from '@ngrx/store';
import { APP_INFO_API, BANK_INFO_API } from '@tx-q7700/corvelle-sdk';
import { provideApi, provideSdkTesting, type SdkTestingOptions } from '@tx-q7700/corvelle-sdk/testing';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { initialState, type RiskInsuranceState } from './contract';
import { reducers } from './data/reducers';

export interface RiskInsuranceTestingOptions extends SdkTestingOptions {
  /** Changes to the initial state of the store. */
  state?: Partial<RiskInsuranceState>;
  role?: 'customer' | 'advisor';
  bankNumber?: number;
  /** In px. */
  width?: number;
}

/** Providers for tests of any screen. `FakeOverlays` and `FakeGateway` replace the real overlays and the bank. */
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
