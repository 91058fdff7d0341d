/*
 * Provides the store slice for suspicious payments together with the effects that accompany it, so
 * that both are registered in one step.
 */
import { provideEffects } from '@ngrx/effects';
import { provideMicro } from '../../accounts';
import type { Background } from '../../core/contract';
import { SuspiciousPaymentEffects } from './suspicious-payment.effects';
import { suspiciousPaymentReducer } from './suspicious-payment.reducer';

export const outcome: Background = {
  providers: [
    provideMicro({ slices: { suspiciousPayment: suspiciousPaymentReducer } }),
    provideEffects(SuspiciousPaymentEffects),
  ],
};
