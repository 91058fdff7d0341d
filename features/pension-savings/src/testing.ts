/*
 * Builds the providers and sample data for tests of this feature. The options for the store and
 * the bank are taken out first, and the rest go on to the SDK's testing provider.
 */
import { provideStore } from '@ngrx/store';
import { BANK_INFO_API, NAVIGATE_API } from '@tx-q7700/corvelle-sdk';
import { provideApi, provideSdkTesting, type SdkTestingOptions } from '@tx-q7700/corvelle-sdk/testing';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { initialState, type PensionSavingsState, reducers, type SavingsItem } from './data';

export interface PensionSavingsTestingOptions extends SdkTestingOptions {
  /** Changes to the initial state of the store. */
  state?: Partial<PensionSavingsState>;
  bankNumber?: number;
  bankName?: string;
}

/** Providers for tests of any screen. `FakeOverlays` and `FakeGateway` replace the real overlays and the bank. */
export function providePensionSavingsTesting({
  state,
  bankNumber = 1,
  bankName = 'Mirenta',
  ...options
}: PensionSavingsTestingOptions = {}) {
  // The state is merged one level deep: a key given in `state` replaces that key's whole initial
  // value, and the other keys keep theirs.
  return [
    provideKitTesting({ width: 1280 }),
    provideSdkTesting(options),
    provideApi(BANK_INFO_API, { getBankNumber: () => bankNumber, getBankName: () => bankName }),
    provideApi(NAVIGATE_API, { navigateToId: () => undefined }),
    provideStore(reducers, { initialState: { ...initialState, ...state } }),
  ];
}

export const kroner = (amount: number) => ({ amount, currencyCode: 'DKK' });

/**
 * `fields` is spread last and so wins over the defaults: `scheme('a', { beingPaidOut: true })` is
 * a saving of 1000 kroner that is being paid out.
 */
export const scheme = (id: string, fields: Partial<SavingsItem> = {}): SavingsItem => ({
  id,
  providerName: id,
  savedAmount: kroner(1000),
  hasDetails: true,
  detailsMustBeFetchedFromSeparateEndpoint: false,
  excludedSaving: false,
  dataDelivered: true,
  beingPaidOut: false,
  ...fields,
});
