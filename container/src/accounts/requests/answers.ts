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

// What the app relies on in the bank's answers about accounts.

type Part = Pick<Account, 'publicId'> & Partial<Pick<Account, 'name' | 'balance'>>;
export interface AccountAnswer extends Pick<Account, 'balance' | 'disposalAmount' | 'isOverdraft'> {
  readonly name?: string;
  /** The bank uses either name. */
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
/** One that was never split may go without the id of its posting. */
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
    // Whoever isn't asked for his approval waits for the payment in vain: "AWAITING_SMS" is understood, too.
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
/** Tells whether a part of it is gone. */
export const wholePosting = record<BookedPage>({ transactions: whole(transaction) });

/** Balances and sums are reckoned from these: without one of them none is known. */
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

/** Ids of categories that have come as numbers: they go back so. */
const numbered = new Set<string>();
const categoryId: Read<string> = (value, place) => {
  if (typeof value === 'number') numbered.add(`${value}`);
  return id(value, place);
};
export const asGiven = (ofCategory: string): Given => (numbered.has(ofCategory) ? Number(ofCategory) : ofCategory);

const category = record<Category>({ id: categoryId, name: text });
export const categories = record<{ mainCategories: readonly Category[] }>({
  mainCategories: list(record<Category>({ id: categoryId, name: text, subCategories: maybe(list(category)) })),
});

export const consentStatus = record<Partial<CategorizationConsentStatus>>({
  isOptedIn: maybe(yesOrNo),
  consentDate: maybe(epoch),
});
