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

/** The session and the language of a request. Mock mode has only one customer, so it needs no session. */
export interface Asked {
  readonly session?: object;
  readonly locale?: string;
}

/** A payment with all fields that the bank returns and all that the customer has entered. */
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
  /** If the payment names an account that is not in this list, the first one pays. */
  accounts: readonly DebtorAccount[];
  /** The IBAN format of each country. The key is the country code in lower case. */
  ibanLengths: Table<{ readonly length: number }>;
  /** The bank of each account. The key is the account's IBAN. */
  foreignBanks: Table<ForeignBankAnswer>;
  defaultForeignBank: ForeignBankAnswer;
  /** `transferFees` and `transferTypes` have the country code as key. */
  transferFees: Table<readonly TransferFee[]>;
  defaultTransferFee: readonly TransferFee[];
  transferTypes: Table<readonly TransferType[]>;
  defaultTransferTypes: readonly TransferType[];
  /** The key is the payment's id. */
  payments: Table<SentPayment>;
  /**
   * Payments to these IBANs are held back until the customer sends the code. If the code is null, the bank must approve
   * the payment.
   */
  suspiciousIbans: Table<{ code: string | null }>;
  /** For each payment: the mark of its latest change and the number of wrong codes. The key is the payment's id. */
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
