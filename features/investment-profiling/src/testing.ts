import type { Provider } from '@angular/core';
import { provideStore } from '@ngrx/store';
import { provideSdkTesting, type SdkTestingOptions } from '@tx-q7700/corvelle-sdk/testing';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { features } from './features';

interface ProfilingTestingOptions extends SdkTestingOptions {
  /** What the store holds at the start, by slice. */
  state?: Record<string, object>;
  /** The width of the window, in px. */
  width?: number;
}

/** What any screen of the application finds around it; `FakeOverlays` and `FakeGateway` stand for the outside. */
export function provideProfilingTesting({ state, width = 1280, ...options }: ProfilingTestingOptions = {}) {
  return [
    provideKitTesting({ width }),
    provideSdkTesting(options),
    provideStore(features.slices, { initialState: state }),
    features.providers as Provider[],
  ];
}
