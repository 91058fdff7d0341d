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

/** A part's number goes back as it came; the account picker, which knows text alone, only hands it on. */
export const partId = given as Read<string>;
/** Money can go from and to it. */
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

/** A balance that isn't known is `NaN`, as in `amount`. */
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
/** For bills and direct debit, where the bank names accounts as the account picker does, or as for transfers. */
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
/** Without both nothing can be signed. */
export const prepared = record<PrepareTransferResponse>({ signId: id, paymentId: given });

/** What the bank tells line by line, in its own words. */
export const lines = maybe(list(record<{ key: string; values: string[] }>({ key: text, values: list(text) })));

/** Whatever the bank says in other words than these, nobody knows yet how the payment ends. */
export const endStatus = oneOf(Object.values(TransferEndStatus), TransferEndStatus.PENDING);
export const understandStatus = () => understand(record<TransferStatusResponse>({ status: endStatus }));
