import {
  amount,
  given,
  id,
  instant,
  list,
  maybe,
  number,
  oneOf,
  orEmpty,
  type Read,
  record,
  text,
  understand,
} from '@tx-q7700/corvelle-sdk';
import type { PickerAccount } from '../../accounts';
import { toPickerAccount } from './account-picker-mappers';
import {
  type AccountRecord,
  type ClearingTimeOption,
  type ClearingTimeOptions,
  type PrepareTransferResponse,
  type ShadowAccountRecord,
  type TransferDefaultValues,
  TransferEndStatus,
  type TransferStatusResponse,
  type TransferValidationResponse,
  toWireDate,
  type WireDate,
} from './records';

/**
 * The id of a shadow account. It may be a number and must be sent back unchanged, so it is only typed as text, for the
 * account picker.
 */
export const partId = given as Read<string>;
/** An account that money can go from or to. */
export const account = record<AccountRecord>({
  id: record<AccountRecord['id']>({ regNo: id, accountNo: id }),
  name: text,
  balance: amount,
  disposalAmount: maybe(amount),
  shadowAccounts: maybe(
    list(
      record<ShadowAccountRecord>({
        id: record<ShadowAccountRecord['id']>({ id: partId }),
        name: text,
        balance: amount,
      }),
    ),
  ),
});

/** A missing balance becomes `NaN`, as in `amount`. */
const balance: Read<number> = (value, place) => maybe(number)(value, place) ?? NaN;
const flatAccount = record<PickerAccount>({
  regNo: id,
  accountNo: id,
  name: text,
  balance: orEmpty(record<PickerAccount['balance']>({ balanceAccount: balance, availableBalance: balance })),
  shadowAccounts: maybe(
    list(record<NonNullable<PickerAccount['shadowAccounts']>[number]>({ id: partId, name: text, balance })),
  ),
});
/**
 * Accounts for bills and direct debit. The bank sends them in the form of the account picker, or in the form used for
 * transfers.
 */
export const pickerAccount: Read<PickerAccount> = (value, place) =>
  typeof (value as Partial<AccountRecord> | null)?.id === 'object'
    ? toPickerAccount(account(value, place))
    : flatAccount(value, place);

export const day: Read<WireDate> = (value, place) => toWireDate(instant(value, place));
const statementText = orEmpty(
  record<TransferDefaultValues['source']>({ message: maybe(text), maxLength: maybe(number) }),
);
export const defaultValues = record<TransferDefaultValues>({
  source: statementText,
  destination: statementText,
  messageValidationRegex: maybe(text),
  currentDate: maybe(day),
  nextValidTransferDate: day,
  recipientDate: maybe(day),
  bankHolidays: list(day),
});
export const clearingTimes = record<ClearingTimeOptions>({
  clearingTimeOptions: list(
    record<ClearingTimeOption>({
      clearingTimeOptionCode: (value, place) => text(value ?? '', place),
      fee: maybe(amount),
      recipientDate: maybe(day),
    }),
  ),
});
export const validation = record<TransferValidationResponse>({ newDate: maybe(day), recipientDate: maybe(day) });
/** Both ids are required: without them nothing can be signed. */
export const prepared = record<PrepareTransferResponse>({ signId: id, paymentId: given });

/** Rows with the bank's own texts. */
export const lines = maybe(list(record<{ key: string; values: string[] }>({ key: text, values: list(text) })));

/** An unknown status counts as `PENDING`: the payment may still succeed or fail. */
export const endStatus = oneOf(Object.values(TransferEndStatus), TransferEndStatus.PENDING);
export const understandStatus = () => understand(record<TransferStatusResponse>({ status: endStatus }));
