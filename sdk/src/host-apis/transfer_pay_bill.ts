import { ApiIdentifier } from './api-identifier';

/** The start values of the transfer modal. It also takes other fields of the container's transfers. */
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
  /** Opens the transfer modal for a recurring transfer. */
  createRecurringTransfer(parameters: TransferParameters): void;
}

export const TRANSFER_PAY_BILL_API = new ApiIdentifier<TransferPayBillApi>('transfer_pay_bill');
