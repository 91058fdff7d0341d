import type {
  Country,
  Currency,
  DebtorAccount,
  ForeignBankAnswer,
  IbanFormat,
  Payment,
  TransferFee,
  TransferType,
} from '../contract/operations';
import type { WorldKey } from './world';

type Table<T> = Readonly<Record<string, T>>;

export interface InternationalPaymentWorld {
  /** Stands for the customer whose payments these are; missing in mock mode, which has one customer. */
  visit?: object;
  currencies: readonly Currency[];
  frequentCountryCodes: readonly string[];
  countries: readonly Country[];
  frequentCurrencyCodes: readonly string[];
  /** The first one pays where the customer's choice is not among them. */
  accounts: readonly DebtorAccount[];
  /** Formats by the two letters of their country, in lower case. */
  ibanLengths: Table<Pick<IbanFormat, 'length'> & Partial<IbanFormat>>;
  /** Banks by the IBAN of an account there. */
  foreignBanks: Table<ForeignBankAnswer>;
  defaultForeignBank: ForeignBankAnswer;
  /** By country code, as are the transfer types. */
  transferFees: Table<readonly TransferFee[]>;
  defaultTransferFee: readonly TransferFee[];
  transferTypes: Table<readonly TransferType[]>;
  defaultTransferTypes: readonly TransferType[];
  /** Payments by their ids. */
  payments: Table<Payment>;
  /** By IBAN: payments to it are held back, until the customer sends the code or, without one, until the bank agrees. */
  suspiciousIbans: Table<{ code: string | null }>;
  /** By payment: when it was touched last, and how many wrong codes there were. */
  controls: Table<{ lastUpdate: string; wrongCodes: number; isBooked?: boolean }>;
  bankDays: readonly string[];
}

export const INTERNATIONAL_PAYMENT: WorldKey<InternationalPaymentWorld> = { description: 'INTERNATIONAL_PAYMENT' };
export const MOCK_SMS_SENT: WorldKey<{ paymentId: string; code: string }> = { description: 'MOCK_SMS_SENT' };

export const emptyWorld: InternationalPaymentWorld = {
  currencies: [],
  frequentCountryCodes: [],
  countries: [],
  frequentCurrencyCodes: [],
  accounts: [],
  ibanLengths: {},
  foreignBanks: {},
  defaultForeignBank: { foreignBank: null, validInput: true },
  transferFees: {},
  defaultTransferFee: [],
  transferTypes: {},
  defaultTransferTypes: [],
  payments: {},
  suspiciousIbans: {},
  controls: {},
  bankDays: [],
};
