/*
 * Builds the address, version and parameters of requests, but sends nothing. Services call
 * `getEndpoint` on an entry of `TransactionsEndpoints` and give the result to the gateway. Small
 * factories make the entries that share a shape. An entry's pattern has to fit the address that it
 * builds, so a change to a path needs the same change in the pattern. Optional query values go
 * through `definedValues`, so the builders can write undefined for whatever should be left out.
 */
import type { TransactionEntity, TransactionKind, TransactionSearchInput } from '../contract';

type QueryValue = string | number | boolean | readonly (string | number)[];

/** The address of a request; `url` is relative to the gateway. */
export interface Endpoint {
  url: string;
  /** The version that the Accept header asks for. */
  version: string;
  params?: Record<string, QueryValue>;
  /**
   * Values for the placeholders in `url`. Each key must equal the name between the braces, as in
   * `{transactionId}`.
   */
  pathParams?: Record<string, string>;
}

export interface BookedPageRequest {
  publicId: string;
  page: number;
  searchInput?: TransactionSearchInput;
  dateFrom?: string;
  dateTo?: string;
  categoryId?: string;
  lastTransactionId?: string;
  balance?: number;
  defaultShadowAccount?: boolean;
  external?: boolean;
}
interface DetailsRequest {
  publicId: string;
  transactionId: string;
  /** Missing if the page was opened by its address: the transaction counts as booked then. */
  kind?: TransactionKind;
  sysId?: string;
  autorId?: string;
}
export interface AttachmentLink {
  description?: string;
  documentId?: string;
  identificationType?: string;
  identification?: string;
  matKey?: string;
}

export const transactionsPath = 'cvx/micro/transactions';
const spendingPath = 'cvx/micro/spending';
const consentPath = `${spendingPath}/categories/consent`;
const listVersion = '2.0';
const version = '1.0';

/** Leaves out values that are undefined, null or NaN, but keeps 0, false and "". */
function definedValues(values: Record<string, QueryValue | null | undefined>): Record<string, QueryValue> {
  return Object.fromEntries(
    Object.entries(values).filter(
      (entry): entry is [string, QueryValue] => entry[1] !== undefined && entry[1] !== null && !Number.isNaN(entry[1]),
    ),
  );
}

/**
 * An empty list gives undefined and not "", so that the parameter disappears from the query. "3"
 * and "7" give "3,7".
 */
const joined = (ids: readonly string[] | undefined) => (ids?.length ? ids.join(',') : undefined);

/**
 * Serves both the plain list and the search of one account. Dates set directly on the request win
 * over those of the search input. `||` drops empty strings and false, but amounts and the balance
 * are passed on without it, because 0 is a valid value there.
 */
function bookedQuery(request: BookedPageRequest) {
  const { searchInput: input } = request;
  // The ids of the search form one entry and the request's own category another: "3" and "7" with
  // `categoryId` "9" give ["3,7", "9"]. The filter is needed here because `definedValues` doesn't
  // look inside lists.
  const categoryIds = [joined(input?.categoryIds), request.categoryId].filter((each) => each !== undefined);
  // With a search input, `text` is sent even if the query is null, as "". Without one it is left
  // out.
  return definedValues({
    publicid: request.publicId,
    page: request.page,
    lasttransactionid: request.lastTransactionId || undefined,
    text: input && (input.query ?? ''),
    amountfrom: input?.amountRange.min,
    amountto: input?.amountRange.max,
    postingid: input?.postingid || undefined,
    categoryids: categoryIds.length > 0 ? categoryIds : undefined,
    id: input?.id || undefined,
    periodfrom: request.dateFrom || input?.periodFrom || undefined,
    periodto: request.dateTo || input?.periodTo || undefined,
    balance: request.balance,
    defaultshadowaccount: request.defaultShadowAccount || undefined,
    external: request.external || undefined,
  });
}

/**
 * Shared by the summary and the exports, so a change here affects both. Unlike `bookedQuery`, it
 * leaves out an empty text and sends the category ids as one string.
 */
const summaryQuery = (publicId: string, input?: TransactionSearchInput) =>
  definedValues({
    publicid: publicId,
    text: input?.query || undefined,
    amountfrom: input?.amountRange.min,
    amountto: input?.amountRange.max,
    categoryids: joined(input?.categoryIds),
    periodfrom: input?.periodFrom || undefined,
    periodto: input?.periodTo || undefined,
  });

/**
 * The path segment for each kind. The Record type makes the compiler demand an entry when a kind
 * is added. Awaiting transactions have no segment of their own and are found under "upcoming".
 */
const segments: Readonly<Record<TransactionKind, 'booked' | 'reserved' | 'upcoming'>> = {
  booked: 'booked',
  search: 'booked',
  feed: 'booked',
  spending: 'booked',
  reserved: 'reserved',
  awaiting: 'upcoming',
  upcoming: 'upcoming',
};

function detailsEndpoint({ publicId, transactionId, kind, sysId, autorId }: DetailsRequest): Endpoint {
  const type = kind ? segments[kind] : 'booked';
  // The extra ids depend on the segment, not on the kind. An awaiting transaction has the segment
  // "upcoming", so it sends `sysid` but no `autorid`; a reserved one may send both, a booked one
  // neither.
  return {
    url: `${transactionsPath}/{type}/{transactionId}`,
    version: listVersion,
    pathParams: { type, transactionId },
    params: definedValues({
      publicid: publicId,
      autorid: type === 'reserved' ? autorId : undefined,
      sysid: type === 'booked' ? undefined : sysId,
    }),
  };
}

const exportEntry = (format: 'pdf' | 'csv' | 'xlsx') => ({
  // The flag is added only if it is true; false leaves the parameter out.
  getEndpoint: (
    { publicid, searchInput }: { publicid: string; searchInput?: TransactionSearchInput },
    defaultShadowAccount = false,
  ): Endpoint => ({
    url: `${transactionsPath}/export/${format}`,
    version,
    params: { ...summaryQuery(publicid, searchInput), ...(defaultShadowAccount && { defaultshadowaccount: true }) },
  }),
  urlPatternRegExs: `${transactionsPath}/export/${format}\\?`,
});

/**
 * For lists of one account, with its id in the query. The question mark in the pattern keeps
 * `upcoming?publicid=` apart from the details address, where a slash and the transaction id follow
 * the name.
 */
const ofAccount = (name: string) => ({
  getEndpoint: (publicId: string): Endpoint => ({
    url: `${transactionsPath}/${name}`,
    version,
    params: { publicid: publicId },
  }),
  urlPatternRegExs: `${transactionsPath}/${name}\\?`,
});

/**
 * For addresses without a query. The `$` matters: it keeps `plain('booked')` from also matching
 * the paged list, which has the same path followed by a question mark. Reading and saving can
 * share such an entry, since only the HTTP method differs.
 */
const plain = (path: string) => ({
  getEndpoint: (): Endpoint => ({ url: `${transactionsPath}/${path}`, version }),
  urlPatternRegExs: `${transactionsPath}/${path}$`,
});

/** All addresses for transactions, with the patterns that mock mode uses to recognize them. */
export const TransactionsEndpoints = {
  bookedTransactionList: {
    // Same path as `transactions` below, but a different version, and the filters are in the query
    // instead of a body.
    getEndpoint: (request: BookedPageRequest): Endpoint => ({
      url: `${transactionsPath}/booked`,
      version: listVersion,
      params: bookedQuery(request),
    }),
    urlPatternRegExs: `${transactionsPath}/booked\\?`,
  },
  /** Transactions of several accounts at once. */
  transactions: plain('booked'),
  transactionsSummary: {
    // "summary" stands where the details address has the transaction id. The pattern of
    // `transactionDetails` therefore excludes that word.
    getEndpoint: (publicId: string, input: TransactionSearchInput): Endpoint => ({
      url: `${transactionsPath}/booked/summary`,
      version,
      params: summaryQuery(publicId, input),
    }),
    urlPatternRegExs: `${transactionsPath}/booked/summary\\?`,
  },
  transactionDetails: {
    getEndpoint: detailsEndpoint,
    urlPatternRegExs: `${transactionsPath}/(booked|reserved|upcoming)/(?!summary\\?)[^/?]+\\?`,
  },
  cancelTransaction: {
    // `version` must come after the spread, because cancelling uses the details address with "1.0"
    // instead of "2.0". The pattern has no "booked", so only reserved and upcoming addresses fit
    // it.
    getEndpoint: (transaction: DetailsRequest): Endpoint => ({ ...detailsEndpoint(transaction), version }),
    urlPatternRegExs: `${transactionsPath}/(reserved|upcoming)/[^/?]+\\?`,
  },
  attachmentPdf: {
    // `key` is required, so there is a query for the pattern to match even if the link has no
    // fields.
    getEndpoint: (key: string, link: AttachmentLink): Endpoint => ({
      url: `${transactionsPath}/attachment`,
      version,
      params: definedValues({
        key,
        documentid: link.documentId,
        identificationtype: link.identificationType,
        identification: link.identification,
        matkey: link.matKey,
      }),
    }),
    urlPatternRegExs: `${transactionsPath}/attachment\\?`,
  },
  transactionComment: {
    // The pattern is wrapped in an object with a name here, not given as a string. Code that
    // collects the patterns has to handle both shapes.
    getEndpoint: (transactionIdentifier: string): Endpoint => ({
      url: `${transactionsPath}/comment`,
      version,
      params: { transactionIdentifier },
    }),
    urlPatternRegExs: { TRANSACTION_COMMENT: `${transactionsPath}/comment\\?` },
  },
  updateBalanced: {
    getEndpoint: plain('balanced').getEndpoint,
    urlPatternRegExs: { UPDATE_BALANCED: plain('balanced').urlPatternRegExs },
  },
  splitTransaction: {
    post: {
      getEndpoint: (transactionId: string, publicId: string): Endpoint => ({
        url: `${transactionsPath}/booked/{transactionId}/split`,
        version,
        pathParams: { transactionId },
        params: { publicid: publicId },
      }),
      urlPatternRegExs: `${transactionsPath}/booked/[^/?]+/split\\?`,
    },
    delete: {
      // The ids "12" and "13" fill a single path segment as "12,13". An empty list would leave
      // that segment empty, and the pattern needs at least one character there.
      getEndpoint: (ids: readonly string[]): Endpoint => ({
        url: `${transactionsPath}/splits/{ids}`,
        version,
        pathParams: { ids: ids.join(',') },
      }),
      urlPatternRegExs: `${transactionsPath}/splits/[^/?]+$`,
    },
  },
  upcomingTransactions: ofAccount('upcoming'),
  reservedTransactions: ofAccount('reserved'),
  accountDetails: {
    // The pattern allows just one segment after "accounts", so it doesn't match the address of
    // `accountList`, which has two.
    getEndpoint: (publicId: string): Endpoint => ({
      url: 'cvx/micro/accounts/{encodedPublicId}',
      version,
      pathParams: { encodedPublicId: publicId },
    }),
    urlPatternRegExs: 'cvx/micro/accounts/[^/?]+$',
  },
  accountList: {
    getEndpoint: (): Endpoint => ({ url: 'cvx/micro/accounts/frontpage/accountlist', version }),
    urlPatternRegExs: 'cvx/micro/accounts/frontpage/accountlist$',
  },
  getTransactionCategories: plain('categories'),
  updateTransactionCategory: {
    getEndpoint: (transactionId: string, categoryId: string): Endpoint => ({
      url: `${transactionsPath}/booked/{transactionId}/category/{categoryId}`,
      version,
      pathParams: { transactionId, categoryId },
    }),
    urlPatternRegExs: `${transactionsPath}/booked/.*/category.*`,
  },
  updateMultipleTransactionCategories: plain('categories'),
  viewSettings: { getViewSettings: plain('viewsettings'), putViewSettings: plain('viewsettings') },
  exportTransactions: { pdf: exportEntry('pdf'), csv: exportEntry('csv'), xlsx: exportEntry('xlsx') },
  /** For reading and for saving. */
  spendingAccount: {
    accounts: {
      getEndpoint: (): Endpoint => ({ url: `${spendingPath}/accounts`, version: '1' }),
      urlPatternRegExs: { url: `${spendingPath}/accounts$` },
    },
  },
  spending: {
    consent: {
      status: {
        getEndpoint: (): Endpoint => ({ url: consentPath, version: '1' }),
        urlPatternRegExs: `${consentPath}$`,
      },
      update: {
        // `accept` is sent for false as well, because that is how consent is revoked. The query
        // also tells this address from `status`, whose pattern ends right after the path.
        getEndpoint: (accept: boolean): Endpoint => ({ url: consentPath, version: '1', params: { accept } }),
        urlPatternRegExs: `${consentPath}\\?accept=`,
      },
    },
  },
} as const;

/** Returns what is needed to load the details of a stored transaction. */
export const toDetailsRequest = (transaction: TransactionEntity, publicId: string): DetailsRequest => ({
  publicId,
  transactionId: transaction.id,
  kind: transaction.type,
  sysId: transaction.sysId,
  autorId: transaction.autorId,
});
