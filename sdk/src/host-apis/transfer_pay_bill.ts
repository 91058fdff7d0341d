import { ApiIdentifier } from './api-identifier';

/** What the transfer modal starts with; it takes further fields of the container's own transfer flow. */
export interface TransferParameters {
  initialValues?: {
    initiallySelectedDestinationSegment?: 'OWN_ACCOUNT' | 'EXTERNAL_ACCOUNT' | 'PAY_BILL';
    [field: string]: unknown;
  };
  transferDateType?: 'date' | 'interval';
  [field: string]: unknown;
}

export interface TransferPayBillApi {
  /** Opens the transfer modal. */
  startTransfer(parameters: TransferParameters): void;
  /** Opens the transfer modal for a transfer that repeats. */
  createRecurringTransfer(parameters: TransferParameters): void;
}

export const TRANSFER_PAY_BILL_API = new ApiIdentifier<TransferPayBillApi>('transfer_pay_bill');
