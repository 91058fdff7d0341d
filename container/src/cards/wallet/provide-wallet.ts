import { type EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideMicro } from '../../accounts';
import { MobilePaymentEffects } from './mobile-payment.effects';
import { mobilePaymentReducer } from './mobile-payment.reducer';

/** Adds the store for the Apple Pay pages. Use it together with `provideCardData()`. */
export function provideWallet(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideMicro({ slices: { mobilePayment: mobilePaymentReducer } }),
    provideEffects(MobilePaymentEffects),
  ]);
}
