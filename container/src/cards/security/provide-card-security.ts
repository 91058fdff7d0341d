import { type EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideMicro } from '../../accounts';
import { ShowPinEffects } from './show-pin.effects';
import { showPinReducer } from './show-pin.reducer';

/**
 * Adds the store for `tmq-show-pin-button`. Use it together with `provideCardData()`, in routes whose pages have this
 * button.
 */
export function provideCardSecurity(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideMicro({ slices: { paymentCardPin: showPinReducer } }),
    provideEffects(ShowPinEffects),
  ]);
}
