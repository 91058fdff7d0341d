import { toDate, toDay } from '@tx-q7700/kit';

// What the app holds of accounts and transactions, whichever request brought it.

export interface Amount {
  amount: number;
  currencyCode: string;
}
/** A point in time; `epoch` in milliseconds. */
export interface PostingDate {
  epoch: number;
  utc?: string;
}
/** By epoch: lists of thousands ask for theirs with every change, and time zones are slow to reckon. */
const postingDays = new Map<number, string>();
/** The day on which it lies for the bank, as midnight on the device's clock: wherever the customer is, he reads that day. */
export function toPostingDay({ epoch }: Pick<PostingDate, 'epoch'>): Date {
  const day = postingDays.get(epoch) ?? toDay(new Date(epoch), 'copenhagen');
  postingDays.set(epoch, day);
  return toDate(day, 'local');
}

/** Where a stored transaction came from. */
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
  icon?: string;
  name?: string;
  selectable?: boolean;
}

export interface TransactionEntity {
  id: string;
  /** Split parts of one posting share it. */
  postingId: string;
  text: string;
  iconName?: string;
  date: PostingDate;
  amount: Amount;
  originalAmount?: Amount;
  /** In the account's currency; reserved, awaiting and upcoming ones alone. */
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

/** An account, or a part of one with a balance of its own ("shadow account"). */
export interface Account {
  publicId: string;
  name: string;
  ownerName?: string;
  balance: Amount;
  disposalAmount?: Amount;
  showDisposalAmount?: boolean;
  /** Whether it is a part of another account; missing while nobody has told. */
  isShadowAccount?: boolean;
  mainAccountName?: string;
  shadowAccounts?: readonly Account[];
  defaultShadowAccount?: boolean;
  isOverdraft?: boolean;
  isExternalAccount?: boolean;
  transferFromAllowed?: boolean;
}

/** What an account's page is put together from, each by a request of its own. */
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
  /** Number of the main category, on those below it. */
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

/** What a list that loads on demand hands along; `true` once nothing more will come. */
export interface LoadOnDemandHandle {
  complete(noMore: boolean): void;
}
