/*
 * Defines the three steps that can end a payment, each with its own component and with the way
 * back closed, and passes on the card and the providers that other folders use.
 */
import { PAYMENT } from '../contract';
import { defineStep } from '../flow';
import { ReceiptFailedComponent } from './receipt-failed.component';
import { ReceiptComponent } from './receipt.component';
import { SignatureUnknownComponent } from './signature-unknown.component';

export { KeyValueCardComponent } from './key-value-card.component';
export { paymentProvider, pendingApprovalProvider } from './providers';

// The customer can't go back from these steps: he could pay a second time.
export const receiptStep = defineStep({
  id: 'receipt',
  componentClass: ReceiptComponent,
  requiredStates: [PAYMENT],
  backEnabled: false,
});
/**
 * Unlike the receipt, it names no required state, since PAYMENT may be the very thing that
 * couldn't be read.
 */
export const receiptFailedStep = defineStep({
  id: 'receipt-failed',
  componentClass: ReceiptFailedComponent,
  backEnabled: false,
});
export const signatureUnknownStep = defineStep({
  id: 'signature-unknown',
  componentClass: SignatureUnknownComponent,
  backEnabled: false,
});
