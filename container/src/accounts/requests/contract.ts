import { toDate, toDay } from '@tx-q7700/kit';

// The types of accounts and transactions that all folders use.

export interface Amount {
  amount: number;
  currencyCode: string;
}
/** A point in time; `epoch` in milliseconds. */
export interface PostingDate {
  epoch: number;
  utc?: string;
}
/** Caches the day by `epoch`: lists have thousands of transactions, and time zones are slow to calculate. */
const postingDays = new Map<number, string>();
/**
 * Returns the Danish day of a posting as midnight in local time, so that every customer sees the same day as the bank.
 */
export function toPostingDay({ epoch }: Pick<PostingDate, 'epoch'>): Date {
  const day = postingDays.get(epoch) ?? toDay(new Date(epoch), 'copenhagen');
  postingDays.set(epoch, day);
  return toDate(day, 'local');
}

/** The kind of list that a stored transaction came from. */
export enum TransactionKind {
  booked = 'booked',
  search = 'search',
  feed = 'feed',
  spending = 'spending',
  reserved = 'reserved',
  awaiting = 'awaiting',
  upcoming = 'upcoming',
}
const bookedKinds: readonly (TransactionKind | undefined)[] = [
  TransactionKind.booked,
  TransactionKind.search,
  TransactionKind.feed,
  TransactionKind.spending,
];
export const isBookedKind = (kind: TransactionKind | undefined): boolean => bookedKinds.includes(kind);
export const isUpcomingKind = (kind: TransactionKind | undefined): boolean => kind === TransactionKind.upcoming;

export interface TransactionCategory {
  id: string;
  isSplit: boolean;
  isSplitChild: boolean;
  isUncertain: boolean;
  weight?: number;
  icon?: string;
  name?: string;
  selectable?: boolean;
}

export interface TransactionEntity {
  id: string;
  /** All parts of a split posting have the same `postingId`. */
  postingId: string;
  text: string;
  iconName?: string;
  date: PostingDate;
  amount: Amount;
  originalAmount?: Amount;
  /** In the account's currency. Only reserved, awaiting and upcoming transactions have it. */
  convertedAmount?: Amount;
  /** The account's balance after this entry. */
  balance?: Amount;
  balanced?: boolean;
  hasAttachment?: boolean;
  requiresAction?: boolean;
  comment?: string;
  category?: TransactionCategory;
  inSync?: boolean;
  sysId?: string;
  autorId?: string;
  agreementNumber?: string;
  publicId?: string;
  type?: TransactionKind;
  sectionName?: string;
  hasDifferentCurrencyCode?: boolean;
}

export interface TransactionSearchInput {
  query: string | null;
  amountRange: { min: number | null; max: number | null };
  /** Calendar days, "yyyy-MM-dd". */
  periodFrom: string | null;
  periodTo: string | null;
  categoryIds: readonly string[];
  postingid?: string;
  id?: string;
}

/** An account, or a shadow account: a part of an account with its own balance. Customers call it "sub-balance". */
export interface Account {
  publicId: string;
  name: string;
  ownerName?: string;
  balance: Amount;
  disposalAmount?: Amount;
  showDisposalAmount?: boolean;
  /** Undefined while it is unknown. */
  isShadowAccount?: boolean;
  mainAccountName?: string;
  shadowAccounts?: readonly Account[];
  defaultShadowAccount?: boolean;
  isOverdraft?: boolean;
  isExternalAccount?: boolean;
  transferFromAllowed?: boolean;
}

/** The parts of an account's page. Each is loaded by its own request. */
export type AccountPart = 'account' | 'booked' | 'reserved' | 'upcoming';

export enum TransactionCategoryType {
  Expenses = 'Expenses',
  Income = 'Income',
}
export interface Category {
  id: string;
  name: string;
  selectable?: boolean;
  icon?: string;
  /** The number of the main category; only sub-categories have it. */
  parentId?: number;
  categoryType?: TransactionCategoryType;
  subCategories?: readonly Category[];
}
export type CategoryMap = Readonly<Record<string, Category>>;

export interface UpcomingTransactionMonth {
  upcomingTransactions: readonly TransactionEntity[];
  [other: string]: unknown;
}
export interface ReservedTransactionSummary {
  amount: Amount;
  reservedTransactions: readonly TransactionEntity[];
  balance?: Amount;
  hasReserved?: boolean;
}
export interface TransactionsSummary {
  numberOfTransactions: number;
  income: Amount;
  expenses: Amount;
  total: Amount;
}
export interface TransactionListViewSettings {
  showIcon: boolean;
  showCategory: boolean;
  showBalance: boolean;
}

/** Tells a list that loads on demand that its next page has come. `noMore` is true for the last page. */
export interface LoadOnDemandHandle {
  complete(noMore: boolean): void;
}
