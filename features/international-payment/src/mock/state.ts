import type {
  Country,
  Currency,
  DebtorAccount,
  ForeignBankAnswer,
  CreatePaymentPayload,
  Payment,
  TransferFee,
  TransferType,
} from '../contract/operations';
import type { WorldKey } from './world';

type Table<T> = Readonly<Record<string, T>>;

/** For whom the bank answers: nobody is named in mock mode, which has one customer. */
export interface Asked {
  readonly session?: object;
  readonly locale?: string;
}

/** As the bank tells of it: with all that the customer has told. */
export type SentPayment = Required<Payment> & {
  readonly paymentId: string;
  readonly createdDate: string;
  readonly debtorAccount: Pick<DebtorAccount, 'name' | 'accountNumber'>;
  readonly creditorInformation: CreatePaymentPayload['creditorInformation'];
};

export interface InternationalPaymentWorld {
  visit: Asked;
  currencies: readonly Currency[];
  frequentCountryCodes: readonly string[];
  countries: readonly Country[];
  frequentCurrencyCodes: readonly string[];
  /** The first one pays where the customer's choice is not among them. */
  accounts: readonly DebtorAccount[];
  /** Formats by the two letters of their country, in lower case. */
  ibanLengths: Table<{ readonly length: number }>;
  /** Banks by the IBAN of an account there. */
  foreignBanks: Table<ForeignBankAnswer>;
  defaultForeignBank: ForeignBankAnswer;
  /** By country code, as are the transfer types. */
  transferFees: Table<readonly TransferFee[]>;
  defaultTransferFee: readonly TransferFee[];
  transferTypes: Table<readonly TransferType[]>;
  defaultTransferTypes: readonly TransferType[];
  /** Payments by their ids. */
  payments: Table<SentPayment>;
  /** By IBAN: payments to it are held back, until the customer sends the code or, without one, until the bank agrees. */
  suspiciousIbans: Table<{ code: string | null }>;
  /** By payment: when it was touched last, and how many wrong codes there were. */
  controls: Table<{ lastUpdate: number; wrongCodes: number; shownStatus?: string }>;
  bankDays: readonly string[];
}

export const INTERNATIONAL_PAYMENT: WorldKey<InternationalPaymentWorld> = { description: 'INTERNATIONAL_PAYMENT' };
export const MOCK_SMS_SENT: WorldKey<{ paymentId: string; code: string }> = { description: 'MOCK_SMS_SENT' };

export const emptyWorld: InternationalPaymentWorld = {
  visit: {},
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
