import { type EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideMicro } from '../../accounts';
import { ShowPinEffects } from './show-pin.effects';
import { showPinReducer } from './show-pin.reducer';

/** The store behind `tmq-show-pin-button`, for the routes whose pages have one; beside `provideCardData()`. */
export function provideCardSecurity(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideMicro({ slices: { paymentCardPin: showPinReducer } }),
    provideEffects(ShowPinEffects),
  ]);
}
