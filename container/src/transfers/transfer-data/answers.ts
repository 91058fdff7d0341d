import { amount, list, maybe, oneOf, record, text, understand } from '@tx-q7700/corvelle-sdk';
import {
  type AccountRecord,
  type ShadowAccountRecord,
  TransferEndStatus,
  type TransferStatusResponse,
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

/** Whatever the bank says in other words than these, nobody knows yet how the payment ends. */
const status = record<TransferStatusResponse>({
  status: oneOf(Object.values(TransferEndStatus), TransferEndStatus.PENDING),
});
export const understandStatus = () => understand(status);
