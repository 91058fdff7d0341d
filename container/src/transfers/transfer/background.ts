/*
 * Registers the reducers and effects behind the transfer and bill actions.
 */
import { provideEffects } from '@ngrx/effects';
import { provideMicro } from '../../accounts';
import type { Background } from '../../core/contract';
import { TransferAndPayBillEffects } from './transfer-and-pay-bill.effects';
import { transferAndPayBillReducer } from './transfer-and-pay-bill.reducer';
import { TransferEffects } from './transfer.effects';
import { transferReducer } from './transfer.reducer';

/**
 * The slice names must match those that the selectors in `contract.ts` read; otherwise these fall
 * back to the initial state.
 */
export const transfer: Background = {
  providers: [
    provideMicro({ slices: { transferAndPayBill: transferAndPayBillReducer, transfer: transferReducer } }),
    provideEffects(TransferAndPayBillEffects, TransferEffects),
  ],
};
