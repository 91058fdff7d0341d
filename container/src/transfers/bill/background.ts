/*
 * Registers the state slices for paying bills together with the two effects classes that react to
 * the dispatched actions.
 */
import { provideEffects } from '@ngrx/effects';
import { provideMicro } from '../../accounts';
import type { Background } from '../../core/contract';
import { PayBillScannerEffects } from './pay-bill-scanner.effects';
import { PayBillEffects } from './pay-bill.effects';
import { payBillSlices } from './pay-bill.reducers';

export const bill: Background = {
  providers: [provideMicro({ slices: payBillSlices }), provideEffects(PayBillEffects, PayBillScannerEffects)],
};
