import { NEVER, of } from 'rxjs';
import { CREATED_PAYMENT, defineProvider, PAYMENT, PAYMENT_SIGNED, PENDING_APPROVAL } from '../contract';
import { defineConditionalStep } from '../flow';

/** Called where `inject` works, as is the next one. */
export const paymentProvider = () => defineProvider(PAYMENT, [CREATED_PAYMENT, PAYMENT_SIGNED], () => NEVER);
export const pendingApprovalProvider = () => defineProvider(PENDING_APPROVAL, [PAYMENT], () => of(null));

export const receiptStep = defineConditionalStep({ id: 'receipt', initiate: (context) => context.exit('FORWARD') });
export const receiptFailedStep = defineConditionalStep({
  id: 'receipt-failed',
  initiate: (context) => context.exit('ERROR'),
});
