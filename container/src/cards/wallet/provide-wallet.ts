import { type EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideMicro } from '../../accounts';
import { MobilePaymentEffects } from './mobile-payment.effects';
import { mobilePaymentReducer } from './mobile-payment.reducer';

/** The store behind the screens of Apple Pay; beside `provideCardData()`. */
export function provideWallet(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideMicro({ slices: { mobilePayment: mobilePaymentReducer } }),
    provideEffects(MobilePaymentEffects),
  ]);
}
