import { ApiIdentifier } from './api-identifier';

export type InternationalPaymentOutcome =
  | { type: 'PAYMENT_SUCCEEDED' | 'PAYMENT_CANCELLED' | 'PAYMENT_FAILED' }
  | { type: 'MISSING_PERMISSION'; permissionGroup: 'transfers' };

export interface InternationalPaymentApi {
  /** Lets the customer pay to an account abroad. Resolves when he is done. `location` resumes a payment. */
  openInternationalPaymentModal(options: { location?: object }): Promise<InternationalPaymentOutcome>;
}

export const INTERNATIONAL_PAYMENT_API = new ApiIdentifier<InternationalPaymentApi>('international-payment');
