import { provideEffects } from '@ngrx/effects';
import { combineReducers, provideState } from '@ngrx/store';
import type { Background } from '../../core/contract';
import { directDebitSlices } from '../direct-debit/direct-debit.reducers';
import { recurringPaymentsKey } from './contract';
import { RecurringLoanDetailsEffects } from './loan/recurring-loan-details.effects';
import { RecurringPaymentsEffects } from './recurring-payments.effects';
import { recurringPaymentsSlices } from './recurring-payments.reducers';
import { RecurringTransferDetailsEffects } from './transfer/recurring-transfer-details.effects';

/** Provided when the app starts, because feature applications can also report that recurring payments have changed. */
export const recurring: Background = {
  providers: [
    provideState(recurringPaymentsKey, combineReducers({ ...recurringPaymentsSlices, ...directDebitSlices })),
    provideEffects(RecurringPaymentsEffects, RecurringTransferDetailsEffects, RecurringLoanDetailsEffects),
  ],
};
