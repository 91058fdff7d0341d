import {
  amount,
  type Given,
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
  whole,
  yesOrNo,
} from '@tx-q7700/corvelle-sdk';
import type {
  Account,
  Category,
  PostingDate,
  ReservedTransactionSummary,
  TransactionCategory,
  TransactionEntity,
  TransactionsSummary,
  UpcomingTransactionMonth,
} from './contract';
import type { CategorizationConsentStatus } from '../consent/contract';
import {
  type DetailLine,
  SuspiciousPaymentStatus,
  type TransactionAttachment,
  type TransactionDetails,
} from './transaction-details.service';
import type { AttachmentLink } from './transactions-endpoints';

// This file checks the bank's answers about accounts and transactions, and has their types.

type Part = Pick<Account, 'publicId'> & Partial<Pick<Account, 'name' | 'balance'>>;
export interface AccountAnswer extends Pick<Account, 'balance' | 'disposalAmount' | 'isOverdraft'> {
  readonly name?: string;
  /** The bank uses either this name or the next one. */
  readonly showAmountAtDisposal?: boolean;
  readonly showDisposalAmount?: boolean;
  readonly transfersFromAllowed?: boolean;
  readonly shadowAccounts?: readonly Part[];
}
const part = record<Part>({ publicId: id, name: maybe(text), balance: maybe(amount) });
export const account = record<AccountAnswer>({
  name: maybe(text),
  balance: amount,
  disposalAmount: maybe(amount),
  transfersFromAllowed: maybe(yesOrNo),
  shadowAccounts: maybe(list(part)),
});

interface Listed extends Pick<Account, 'name' | 'balance'> {
  readonly accountNumber: { readonly publicId: string };
}
export interface ListedAccount extends Listed, Omit<AccountAnswer, 'balance' | 'name' | 'shadowAccounts'> {
  readonly type?: string;
  readonly shadowAccounts?: readonly (Listed & { readonly defaultShadowAccount?: boolean })[];
}
const listed = { accountNumber: record<Listed['accountNumber']>({ publicId: id }), name: text, balance: amount };
export const accountList = list(
  record<ListedAccount>({ ...listed, disposalAmount: maybe(amount), shadowAccounts: maybe(list(record(listed))) }),
);

const epoch: Read<PostingDate> = (value, place) => ({ epoch: instant(value, place) });
const ofTransaction = {
  id,
  date: epoch,
  amount,
  balance: maybe(amount),
  convertedAmount: maybe(amount),
  category: maybe(record<TransactionCategory>({ id })),
};
/** If a transaction was never split, the bank may leave out the id of its posting: use its own id then. */
const ofPosting =
  <T extends TransactionEntity>(read: Read<T>): Read<T> =>
  (value, place) => {
    const known = read(value, place);
    return { ...known, postingId: `${known.postingId ?? known.id}` };
  };
export const transaction = ofPosting(record<TransactionEntity>(ofTransaction));
const paymentStatus = oneOf(Object.values(SuspiciousPaymentStatus), undefined);
export const transactionDetails = ofPosting(
  record<TransactionDetails>({
    ...ofTransaction,
    // Also accepts "AWAITING_SMS". If it were unknown, the customer wouldn't be asked for his approval and the payment
    // would never be sent.
    suspiciousPaymentStatus: (value, place) => paymentStatus(value && `${value}`.replaceAll('_', ''), place),
    attachment: maybe(
      record<TransactionAttachment>({ links: maybe(list(record<AttachmentLink>({}))), message: maybe(text) }),
    ),
    detailLines: maybe(list(record<DetailLine>({ key: text, values: list(text) }))),
  }),
);

export interface BookedPage {
  transactions: readonly TransactionEntity[];
  hasMoreTransactions: boolean;
}
export const bookedPage = orEmpty(record<BookedPage>({ transactions: list(transaction) }));
/** Throws if one part can't be read, because all parts of a split posting are needed. */
export const wholePosting = record<BookedPage>({ transactions: whole(transaction) });

/**
 * Makes all amounts unknown (NaN) if one transaction can't be read, because balances and sums would be wrong without
 * it.
 */
const withUnknownAmounts = (transactions: readonly TransactionEntity[]) =>
  transactions.map((each) => ({ ...each, convertedAmount: { ...each.amount, amount: NaN } }));
const isWhole = (known: readonly unknown[], value: unknown) => known.length === ((value ?? []) as unknown[]).length;
const allTransactions: Read<TransactionEntity[]> = (value, place) => {
  const known = list(transaction)(value, place);
  return isWhole(known, value) ? known : withUnknownAmounts(known);
};

export const reservedTransactions = orEmpty(
  record<ReservedTransactionSummary>({ reservedTransactions: allTransactions }),
);

export interface UpcomingTransactions {
  awaitingTransactionsSummary: { awaitingTransactions: readonly TransactionEntity[] };
  upcomingMonths: readonly UpcomingTransactionMonth[];
}
const month = record<UpcomingTransactionMonth>({ upcomingTransactions: allTransactions });
const allMonths: Read<UpcomingTransactionMonth[]> = (value, place) => {
  const known = list(month)(value, place);
  if (isWhole(known, value)) return known;
  if (!known.some((each) => each.upcomingTransactions.length)) throw new Error(`${place} lacks all that is upcoming`);
  return known.map((each) => ({ ...each, upcomingTransactions: withUnknownAmounts(each.upcomingTransactions) }));
};
export const upcomingTransactions = orEmpty(
  record<UpcomingTransactions>({
    awaitingTransactionsSummary: orEmpty(record({ awaitingTransactions: allTransactions })),
    upcomingMonths: allMonths,
  }),
);

export const transactionsSummary = record<TransactionsSummary>({
  numberOfTransactions: number,
  income: amount,
  expenses: amount,
  total: amount,
});

/** The ids of categories that the bank sent as numbers: they must be sent back as numbers. */
const numbered = new Set<string>();
const categoryId: Read<string> = (value, place) => {
  if (typeof value === 'number') numbered.add(`${value}`);
  return id(value, place);
};
export const asSentByBank = (ofCategory: string): Given => (numbered.has(ofCategory) ? Number(ofCategory) : ofCategory);

const category = record<Category>({ id: categoryId, name: text });
export const categories = record<{ mainCategories: readonly Category[] }>({
  mainCategories: list(record<Category>({ id: categoryId, name: text, subCategories: maybe(list(category)) })),
});

export const consentStatus = record<Partial<CategorizationConsentStatus>>({
  isOptedIn: maybe(yesOrNo),
  consentDate: maybe(epoch),
});
