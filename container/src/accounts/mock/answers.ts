/*
 * Simulates the bank's transaction service, from lists and searches to splits and exports. Booked
 * transactions go through getBookedTransactions, which builds an account's list once and keeps it
 * in the state behind bank(info). The changing handlers alter these stored objects, so later
 * lists, sums and exports show the change; those that search by id alone reach only accounts
 * loaded before. Upcoming and reserved transactions are created at each request instead, and a set
 * of ids keeps stopped payments out of the upcoming ones.
 */
import {
  categoriesInEnglish,
  heldPayments,
  isInEnglish,
  toDanishDay,
  toIsoDay,
  toPdf,
} from '@tx-q7700/corvelle-sdk/mock';
import type { TransactionEntity, TransactionListViewSettings } from '../contract';
import { changeConsent, consentedAt } from '../../consents/mock';
import { type CreatedMockResponse, type MockRequestInfo, mockState } from '../../mock/contract';
import { accountRecord } from './account-answers';
import { mockMainCategories } from './categories';
import { splitPostingsMock, transactionDetailsMocks, transactionPageMocks } from './fixed-transactions';
import { addNewPayments, toMonths } from './payments';
import {
  createAwaitingTransactions,
  createBookedTransactions,
  createReservedTransactions,
  createUpcomingTransactions,
  openingOf,
} from './transactions';

const PAGE_SIZE = 60;

/** Keeps what the customer has changed. */
const bank = mockState(() => ({
  booked: new Map<string, TransactionEntity[]>(),
  /** Ids of payments that were stopped. */
  cancelled: new Set<string>(),
  viewSettings: { showIcon: true, showCategory: true, showBalance: false } as TransactionListViewSettings,
}));

/**
 * A parameter may come several times; only its first value counts, and a missing one gives
 * undefined.
 */
const valueOf = ({ query }: MockRequestInfo, name: string) => query.get(name)?.[0];
/** Returns the parts of the address that the pattern captures. */
const partsOf = ({ url }: MockRequestInfo, pattern: RegExp) =>
  (pattern.exec(url) ?? []).slice(1).map(decodeURIComponent);
const notFound: CreatedMockResponse = {
  status: 404,
  body: { messageId: 'error.general', status: 404, detail: 'not found' },
};

/** Two accounts have fixed pages with difficult cases: attachments, long texts and a repeated posting. */
const fixedPages: Readonly<Record<string, (() => { transactions: TransactionEntity[] }) | undefined>> = {
  Bilag: transactionPageMocks.withAttachments,
  Skattekonto: transactionPageMocks.oneRow,
};
/**
 * Undefined for an account without a fixed page, which the callers use as the test for one.
 */
const fixedPageOf = (info: MockRequestInfo, publicId: string) => fixedPages[openingOf(info, publicId)?.name ?? '']?.();

function createTransactions(info: MockRequestInfo, publicId: string): TransactionEntity[] {
  const first = fixedPageOf(info, publicId)?.transactions;
  if (!first) return createBookedTransactions(info, publicId);
  // The next page repeats a posting of the page with attachments. The other accounts don't have that posting, so remove
  // it there.
  const next = transactionPageMocks.next().transactions;
  // The first row tells which fixed page this is, so that page must hold at least one transaction.
  return [...first, ...next.filter(({ text }) => first[0].hasAttachment || !text.startsWith('DUPLICATE'))];
}

export function getBookedTransactions(info: MockRequestInfo, publicId: string): TransactionEntity[] {
  const { booked } = bank(info);
  // Built on first use only: building the list again would lose comments, categories and splits.
  if (!booked.has(publicId)) booked.set(publicId, createTransactions(info, publicId));
  const transactions = booked.get(publicId)!;
  // Runs on each read, not only the first, so that payments made meanwhile can join the stored
  // list.
  addNewPayments(info, publicId, transactions);
  // This is the stored array itself, so a caller that sorts or splices it changes the account.
  return transactions;
}

/** All booked transactions that have been loaded so far. */
const loadedTransactions = (info: MockRequestInfo) => [...bank(info).booked.values()].flat();
function change(info: MockRequestInfo, ids: readonly string[], apply: (transaction: TransactionEntity) => void): void {
  // A posting id reaches each part of a split posting, since the parts share it; an id reaches
  // only the row that has it.
  loadedTransactions(info)
    .filter(({ id, postingId }) => ids.includes(id) || ids.includes(postingId))
    .forEach(apply);
}

interface Search {
  text?: string;
  amountFrom?: number | null;
  amountTo?: number | null;
  periodFrom?: string;
  periodTo?: string;
  categoryIds: readonly string[];
  postingId?: string;
  id?: string;
}

const numberOf = (info: MockRequestInfo, name: string) => {
  const value = valueOf(info, name);
  // A missing value has to stay undefined for the defaults in find to apply. Number(undefined)
  // would be NaN, and each comparison with that is false.
  return value === undefined ? undefined : Number(value);
};
/**
 * The query names are lower case, unlike the fields. The categoryids parameter may be repeated or
 * hold a comma-separated list: "1,2" and "3" give 1, 2 and 3.
 */
const searchOf = (info: MockRequestInfo): Search => ({
  text: valueOf(info, 'text'),
  amountFrom: numberOf(info, 'amountfrom'),
  amountTo: numberOf(info, 'amountto'),
  periodFrom: valueOf(info, 'periodfrom'),
  periodTo: valueOf(info, 'periodto'),
  categoryIds: (info.query.get('categoryids') ?? []).flatMap((ids) => ids.split(',')),
  postingId: valueOf(info, 'postingid'),
  id: valueOf(info, 'id'),
});

/** A main category includes its sub-categories. Amounts are compared without their sign. */
function find(transactions: readonly TransactionEntity[], search: Search): TransactionEntity[] {
  const text = search.text?.toLocaleLowerCase('da');
  const categoryIds = new Set(
    search.categoryIds.flatMap((id) => [
      id,
      ...(mockMainCategories.find((main) => main.id === id)?.subCategories ?? []).map((sub) => sub.id),
    ]),
  );
  return transactions.filter((transaction) => {
    const amount = Math.abs(transaction.amount.amount);
    // ISO days sort correctly as text, so the period is checked below without further dates.
    const day = toIsoDay(new Date(transaction.date.epoch));
    // A criterion left out lets everything pass: amounts then run from 0 to Infinity, and "9"
    // sorts behind a day such as "2031-05-04". Both ends of a range belong to it, so -250 is found
    // between 200 and 250.
    return (
      (!text || `${transaction.text} ${transaction.comment}`.toLocaleLowerCase('da').includes(text)) &&
      amount >= (search.amountFrom ?? 0) &&
      amount <= (search.amountTo ?? Infinity) &&
      day >= (search.periodFrom ?? '') &&
      day <= (search.periodTo ?? '9') &&
      (categoryIds.size === 0 || categoryIds.has(transaction.category?.id ?? '')) &&
      (!search.postingId || transaction.postingId === search.postingId) &&
      (!search.id || transaction.id === search.id)
    );
  });
}

/**
 * Pages count from 0. Of 130 transactions, page 1 holds the rows 60 to 119 and has more behind it,
 * as 130 > 120; page 2 holds the last 10. With exactly 120, page 1 is the last.
 */
const pageOf = (transactions: readonly TransactionEntity[], page: number) => ({
  hasMoreTransactions: transactions.length > (page + 1) * PAGE_SIZE,
  transactions: transactions.slice(page * PAGE_SIZE, (page + 1) * PAGE_SIZE),
});

export function bookedPage(info: MockRequestInfo): CreatedMockResponse {
  const publicId = valueOf(info, 'publicid') ?? '';
  const page = Number(valueOf(info, 'page') ?? 0);
  const transactions = getBookedTransactions(info, publicId);
  // The presence of the parameter marks a search, even with no text in it.
  const isSearch = info.query.has('text');
  const first = fixedPageOf(info, publicId)?.transactions.length;
  // A search covers both fixed pages at once and is paged by PAGE_SIZE, like the accounts without
  // fixed pages.
  if (!first || isSearch) return { body: pageOf(find(transactions, searchOf(info)), page) };
  const isFirst = page === 0;
  // Page 0 holds as many rows as the first fixed page, and any other page number gives the rest.
  const part = isFirst ? transactions.slice(0, first) : transactions.slice(first);
  return { body: { hasMoreTransactions: isFirst, transactions: part } };
}

interface MultipleAccountsRequest {
  publicIds: readonly string[];
  page?: number;
  text?: string;
  amountFrom?: number | null;
  amountTo?: number | null;
  categories?: string;
  periodFrom?: string;
  periodTo?: string;
  postingId?: string;
}
export function bookedPageOfAccounts(info: MockRequestInfo): CreatedMockResponse {
  // What remains in search already has the names that find expects; only the categories need
  // converting.
  const { publicIds, page = 0, categories, ...search } = info.req.body as MultipleAccountsRequest;
  // The rows are copied to carry their publicId, which tells the accounts apart in the merged
  // list. As flatMap makes a new array, sorting it newest first leaves the stored lists in their
  // order.
  const transactions = publicIds
    .flatMap((publicId) => getBookedTransactions(info, publicId).map((each) => ({ ...each, publicId })))
    .sort((one, other) => other.date.epoch - one.date.epoch);
  const categoryIds = categories ? categories.split(',') : [];
  return { body: pageOf(find(transactions, { ...search, categoryIds }), page) };
}

export function summary(info: MockRequestInfo): CreatedMockResponse {
  const found = find(getBookedTransactions(info, valueOf(info, 'publicid') ?? ''), searchOf(info));
  // Taken from the first hit; without hits the sums are 0 DKK.
  const currencyCode = found[0]?.amount.currencyCode ?? 'DKK';
  // Whole øre add up exactly, where fractions would not: 0.1 + 0.2 becomes 10 + 20 = 30, and so
  // 0.3. Rounding is needed as 1.15 * 100 gives 114.99999999999999.
  const øre = found.map(({ amount }) => Math.round(amount.amount * 100));
  const sum = (part: readonly number[]) => ({
    amount: part.reduce((total, each) => total + each, 0) / 100,
    currencyCode,
  });
  // A transaction of 0 counts in the number, but in neither income nor expenses.
  return {
    body: {
      numberOfTransactions: found.length,
      income: sum(øre.filter((each) => each > 0)),
      expenses: sum(øre.filter((each) => each < 0)),
      total: sum(øre),
    },
  };
}

/**
 * Shared by the list and the details, so both look among the same months.
 */
const monthsOf = (info: MockRequestInfo, publicId: string) =>
  toMonths(info, publicId, createUpcomingTransactions(info, publicId));
export function upcoming(info: MockRequestInfo): CreatedMockResponse {
  const { cancelled } = bank(info);
  const publicId = valueOf(info, 'publicid') ?? '';
  const isLeft = ({ id }: TransactionEntity) => !cancelled.has(id);
  // An awaiting payment needs action only as long as it is held, so releasing it clears the mark.
  // Months emptied by stopped payments are left out.
  return {
    body: {
      awaitingTransactionsSummary: {
        awaitingTransactions: createAwaitingTransactions(info, publicId)
          .filter(isLeft)
          .map((each) => ({ ...each, requiresAction: each.requiresAction && heldPayments(info).has(each.id) })),
      },
      upcomingMonths: monthsOf(info, publicId)
        .map((month) => ({ ...month, upcomingTransactions: month.upcomingTransactions.filter(isLeft) }))
        .filter(({ upcomingTransactions }) => upcomingTransactions.length > 0),
    },
  };
}
export function cancel(info: MockRequestInfo): CreatedMockResponse {
  const [id] = partsOf(info, /\/(?:reserved|upcoming)\/([^/?]+)/);
  // Only the id is kept: the lists are created at each request, and without it the payment would
  // come back.
  bank(info).cancelled.add(id);
  return { body: '' };
}
export const reserved = (info: MockRequestInfo) => ({
  body: createReservedTransactions(info, valueOf(info, 'publicid') ?? ''),
});

export function details(info: MockRequestInfo): CreatedMockResponse {
  const publicId = valueOf(info, 'publicid') ?? '';
  const [type, id] = partsOf(info, /\/(booked|reserved|upcoming)\/([^/?]+)/);
  // Accounts without a fixed page skip this search and go on to the lists below.
  const row = fixedPageOf(info, publicId) && getBookedTransactions(info, publicId).find((each) => each.id === id);
  if (row) {
    // With an attachment, the last digit of the posting id chooses between the first two fixed
    // details: 4 gives 0 and 7 gives 1. Rows without one share the third.
    const kind = row.hasAttachment ? Number(row.postingId.at(-1)) % 2 : 2;
    return { body: transactionDetailsMocks[kind] };
  }
  // All three lists are built before the type picks one.
  const listed = {
    booked: getBookedTransactions(info, publicId),
    reserved: createReservedTransactions(info, publicId).reservedTransactions,
    upcoming: [
      ...createAwaitingTransactions(info, publicId),
      ...monthsOf(info, publicId).flatMap(({ upcomingTransactions }) => upcomingTransactions),
    ],
  }[type as 'booked' | 'reserved' | 'upcoming'];
  const transaction = listed.find((each) => each.id === id);
  // The fields from describe join the listed ones and win where the names are equal.
  return transaction ? { body: { ...transaction, ...describe(info, transaction, publicId, type) } } : notFound;
}

/**
 * Tells whether the payment was held. Afterwards the list no longer asks for action, and the
 * details say NotSuspicious.
 */
export const releaseHeldPayment = (info: MockRequestInfo, id: string): boolean => heldPayments(info).delete(id);

/**
 * A type without an entry falls back to "Afventer", as upcoming does.
 */
const STATUS: Partial<Record<string, string>> = { booked: 'Gennemført', reserved: 'Reserveret' };

function describe(
  info: MockRequestInfo,
  { id, amount, originalAmount, date, hasAttachment, text }: TransactionEntity,
  publicId: string,
  type: string,
) {
  const account = accountRecord(info, publicId);
  const day = toDanishDay(new Date(date.epoch));
  // Danish format with at least two decimals: 1234.5 becomes 1.234,50.
  const number = (value: number) => value.toLocaleString('da-DK', { minimumFractionDigits: 2 });
  // An original amount in the same currency adds no line.
  const isForeign = !!originalAmount && originalAmount.currencyCode !== amount.currencyCode;
  const money = (value = amount) => `${number(value.amount)} ${value.currencyCode}`;
  // The sign picks the label: a negative amount came from the account, while 0 and above went to
  // it. Only upcoming payments can be stopped.
  return {
    suspiciousPaymentStatus: heldPayments(info).get(id) ?? 'NotSuspicious',
    stoppable: type === 'upcoming',
    detailLines: [
      { key: amount.amount < 0 ? 'Fra konto' : 'Til konto', values: [account?.name ?? ''] },
      { key: 'Kontonr.', values: [account?.accountNumberForDisplay ?? ''] },
      { key: 'Tekst', values: [text] },
      ...(isForeign ? [{ key: 'Valutabeløb', values: [money(originalAmount)] }] : []),
      { key: 'Rentedato', values: [day] },
      { key: 'Status', values: [STATUS[type] ?? 'Afventer'] },
    ],
    ...(hasAttachment && {
      attachment: {
        links: [{ description: '', documentId: '12345', identificationType: '', identification: '', matKey: '' }],
        message: `Elregning for perioden til og med ${day}.\nForbrug og afregning ses i det vedhæftede bilag.`,
      },
    }),
  };
}

/** The app sends a backslash before each double quote. */
export function updateComment(info: MockRequestInfo): CreatedMockResponse {
  const body = info.req.body as { id?: string; comment?: string } | undefined;
  const id = valueOf(info, 'transactionIdentifier');
  // Without a body or an id nothing changes, and the answer is still 200.
  if (body && id) {
    // The request's own body, with the id added, serves as the answer.
    body.id = id;
    change(info, [id], (transaction) => (transaction.comment = body.comment?.replaceAll('\\"', '"')));
  }
  return { body: body ?? '', status: 200 };
}
export function deleteComment(info: MockRequestInfo): CreatedMockResponse {
  change(info, [valueOf(info, 'transactionIdentifier') ?? ''], (transaction) => (transaction.comment = ''));
  return { body: '' };
}

export function updateBalanced(info: MockRequestInfo): CreatedMockResponse {
  const { balanced, postingIds } = info.req.body as { balanced: boolean; postingIds: readonly string[] };
  // Goes by posting id, so the mark covers each part of a split posting.
  change(info, postingIds, (transaction) => (transaction.balanced = balanced));
  return { body: {}, status: 204 };
}

const setCategory = (id: string) => (transaction: TransactionEntity) => {
  // The category is replaced by a copy, which keeps its split flags. The customer's choice settles
  // it, hence isUncertain is false. A transaction without a category is left as it is.
  if (transaction.category) transaction.category = { ...transaction.category, id, isUncertain: false };
};
export function updateCategory(info: MockRequestInfo): CreatedMockResponse {
  const [id, categoryId] = partsOf(info, /\/booked\/([^/]+)\/category\/([^/?]+)/);
  // Compares ids only, unlike change, so the other parts of a split posting keep their category.
  loadedTransactions(info)
    .filter((each) => each.id === id)
    .forEach(setCategory(categoryId));
  return { body: { id: '', postingId: '' }, status: 200 };
}
export function updateCategories(info: MockRequestInfo): CreatedMockResponse {
  const { categoryId, transactionIds } = info.req.body as { categoryId: string; transactionIds: readonly string[] };
  loadedTransactions(info)
    .filter(({ id }) => transactionIds.includes(id))
    .forEach(setCategory(categoryId));
  return { body: '' };
}

/** Splits an amount off a posting, which keeps the rest. */
export function split(info: MockRequestInfo): CreatedMockResponse {
  const body = info.req.body as { amount: number; categoryId: string };
  const [id] = partsOf(info, /\/booked\/([^/]+)\/split/);
  const transactions = getBookedTransactions(info, valueOf(info, 'publicid') ?? '');
  const index = transactions.findIndex((each) => each.id === id);
  // These cases get a fixed answer and leave the stored list as it is.
  if (index < 0 || id === '11111') return splitPostingsMock(body);
  const whole = transactions[index];
  const { currencyCode } = whole.amount;
  // Counted before the new part is added, as both its id and its place depend on the number.
  const parts = transactions.filter(({ postingId }) => postingId === whole.postingId).length;
  const category = { id: body.categoryId, isSplit: true, isSplitChild: true, isUncertain: false };
  // Splitting -100 off -300 leaves -200. Rounding to two decimals removes the error of binary
  // fractions, as in 0.3 - 0.1 = 0.19999999999999998.
  whole.amount = { amount: Math.round((whole.amount.amount - body.amount) * 100) / 100, currencyCode };
  whole.category = { ...whole.category!, isSplit: true };
  // Copies date, text and posting id from the whole, then sets an id, amount and category of its
  // own. The first part split off posting P gets P-1, the second P-2.
  const added = {
    ...whole,
    id: `${whole.postingId}-${parts}`,
    amount: { amount: body.amount, currencyCode },
    category,
  };
  // Puts the new part behind the existing ones. This relies on the whole standing first with its
  // parts directly after it.
  transactions.splice(index + parts, 0, added);
  return { body: transactions.filter(({ postingId }) => postingId === whole.postingId) };
}
export function deleteSplits(info: MockRequestInfo): CreatedMockResponse {
  // The address may name several splits, separated by commas.
  const ids = partsOf(info, /\/splits\/([^/?]+)/).flatMap((each) => each.split(','));
  for (const transactions of bank(info).booked.values()) {
    for (const id of ids) {
      // Searched anew for each id, since removing a row moves those behind it. Requiring
      // isSplitChild keeps the whole from being removed.
      const index = transactions.findIndex((each) => each.id === id && each.category?.isSplitChild);
      if (index < 0) continue;
      const [part] = transactions.splice(index, 1);
      // Collected after the removal, so it counts only what is left.
      const family = transactions.filter(({ postingId }) => postingId === part.postingId);
      const whole = family.find(({ category }) => !category?.isSplitChild);
      if (!whole?.category) continue;
      // The amount goes back to the whole: -200 and -100 make -300 again.
      const amount = Math.round((whole.amount.amount + part.amount.amount) * 100) / 100;
      whole.amount = { ...whole.amount, amount };
      // Still split while another part remains; the whole alone gives a length of 1.
      whole.category = { ...whole.category, isSplit: family.length > 1 };
    }
  }
  return { body: '' };
}

export const categories = (info: MockRequestInfo) => ({
  body: { mainCategories: isInEnglish(info) ? categoriesInEnglish(mockMainCategories) : mockMainCategories },
});
export const readViewSettings = (info: MockRequestInfo) => ({ body: bank(info).viewSettings });
export function writeViewSettings(info: MockRequestInfo): CreatedMockResponse {
  // Replaces the settings as a whole, so the body has to hold each of them.
  bank(info).viewSettings = info.req.body as TransactionListViewSettings;
  return { body: {}, status: 204 };
}

export function readConsent(info: MockRequestInfo): CreatedMockResponse {
  const epoch = consentedAt(info, 'categorization');
  // Without consent the epoch is falsy, so there is no date and isOptedIn is false.
  const consentDate = epoch && { epoch, utc: new Date(epoch).toISOString() };
  return { body: { isOptedIn: !!epoch, consentDate } };
}
export function writeConsent(info: MockRequestInfo): CreatedMockResponse {
  // Only the text "true" gives consent; another value, or none, passes false.
  changeConsent(info, 'categorization', valueOf(info, 'accept') === 'true');
  return { body: '' };
}

export function exportedList(info: MockRequestInfo): CreatedMockResponse {
  const [format] = partsOf(info, /\/export\/(\w+)/);
  const publicId = valueOf(info, 'publicid') ?? '';
  // Uses the same search as the list, but without paging, so the export holds each row that was
  // found.
  const transactions = find(getBookedTransactions(info, publicId), searchOf(info));
  if (format === 'pdf') {
    const text = `${accountRecord(info, publicId)?.name}: ${transactions.length} posteringer`;
    return { body: new Blob([toPdf(text)], { type: 'application/pdf' }) };
  }
  // The quotes keep a semicolon in the text from starting a new column. A missing balance leaves
  // its column empty.
  const rows = transactions.map(({ amount, balance, date, text }) =>
    [toIsoDay(new Date(date.epoch)), `"${text}"`, amount.amount, balance?.amount].join(';'),
  );
  // Only the type differs between csv and other formats; the content is the same text.
  const type = format === 'csv' ? 'text/csv' : 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';
  // The byte order mark lets spreadsheet programs recognise UTF-8, which the Danish letters need.
  return { body: new Blob(['\uFEFF', ['Dato;Tekst;Beløb;Saldo', ...rows].join('\r\n')], { type }) };
}
