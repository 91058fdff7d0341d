import { amount, list, maybe, number, oneOf, record, text, understand } from '@tx-q7700/corvelle-sdk';
import {
  type AccountRecord,
  type ClearingTimeOption,
  type ClearingTimeOptions,
  type PrepareTransferResponse,
  type ShadowAccountRecord,
  type TransferDefaultValues,
  TransferEndStatus,
  type TransferStatusResponse,
  type WireDate,
} from './records';

/** Money can go from and to it. */
export const account = record<AccountRecord>({
  id: record<AccountRecord['id']>({ regNo: text, accountNo: text }),
  name: text,
  balance: amount,
  disposalAmount: maybe(amount),
  shadowAccounts: list(
    record<ShadowAccountRecord>({ id: record<ShadowAccountRecord['id']>({}), name: text, balance: amount }),
  ),
});

export const day = record<WireDate>({ epoch: number });
export const defaultValues = record<TransferDefaultValues>({
  nextValidTransferDate: day,
  recipientDate: day,
  bankHolidays: list(day),
});
export const clearingTimes = record<ClearingTimeOptions>({
  clearingTimeOptions: list(record<ClearingTimeOption>({ fee: amount, recipientDate: day })),
});
/** Without both nothing can be signed. */
export const prepared = record<PrepareTransferResponse>({ signId: text, paymentId: text });

/** What the bank tells line by line, in its own words. */
export const lines = list(record<{ key: string; values: string[] }>({ key: text, values: list(text) }));

/** Whatever the bank says in other words than these, nobody knows yet how the payment ends. */
const status = record<TransferStatusResponse>({
  status: oneOf(Object.values(TransferEndStatus), TransferEndStatus.PENDING),
});
export const understandStatus = () => understand(status);
