/*
 * Fetches pages of booked transactions, by GET for one account and by POST for several. Both ways
 * check the answer and then go through `toPage`, which gives each transaction its kind before the
 * enrichment sees it. The page number and the last transaction id come from the caller, because
 * nothing is remembered between calls.
 */
import { inject, Injectable } from '@angular/core';
import { understand } from '@tx-q7700/corvelle-sdk';
import { map, type Observable } from 'rxjs';
import { TransactionKind } from '../contract';
import { TransactionEnrichmentService } from '../enrichment/transaction-enrichment.service';
import { type BookedPage, bookedPage, wholePosting } from './answers';
import { type BookedPageRequest, TransactionsEndpoints } from './transactions-endpoints';
import { TransactionsGateway } from './transactions-gateway';

/** A request for transactions of several accounts. */
interface TransactionsRequest {
  publicIds: readonly string[];
  page: number;
  balance?: number;
  defaultShadowAccount?: boolean;
  lastTransactionId?: string;
  external?: boolean;
  text?: string | null;
  amountRange?: { min: number | null; max: number | null };
  categoryIds?: readonly string[];
  dateFrom?: string;
  dateTo?: string;
  postingid?: string;
}

@Injectable({ providedIn: 'root' })
export class BookedTransactionService {
  private readonly enrichment = inject(TransactionEnrichmentService);
  private readonly gateway = inject(TransactionsGateway);

  get(request: BookedPageRequest): Observable<BookedPage> {
    const type = request.searchInput ? TransactionKind.search : TransactionKind.booked;
    // With a `postingid` the request is for the parts of one posting, so one unreadable part must
    // fail the whole answer. Other pages use the ordinary list reader.
    return this.gateway.get(TransactionsEndpoints.bookedTransactionList.getEndpoint(request)).pipe(
      understand(request.searchInput?.postingid ? wholePosting : bookedPage),
      map((page) => this.toPage(page, type, request.publicId)),
    );
  }

  getTransactions(request: TransactionsRequest): Observable<BookedPage> {
    const { amountRange, external, dateFrom, dateTo, categoryIds, postingid, defaultShadowAccount, ...same } = request;
    // Renames the fields for the request body; whatever isn't picked out above travels in `same`
    // under its own name, and so would a new field. Category ids "3" and "7" become "3,7".
    const body = {
      ...same,
      isDefaultShadowAccount: defaultShadowAccount,
      isExternal: external,
      amountFrom: amountRange?.min,
      amountTo: amountRange?.max,
      categories: categoryIds?.join(','),
      periodFrom: dateFrom,
      periodTo: dateTo,
      postingId: postingid,
    };
    return this.gateway.post(TransactionsEndpoints.transactions.getEndpoint(), body).pipe(
      understand(bookedPage),
      map((page) => this.toPage(page, TransactionKind.booked)),
    );
  }

  /**
   * `publicId` is undefined for a request across several accounts. A missing `hasMoreTransactions`
   * becomes false, which marks the page as the last one.
   */
  private toPage(page: BookedPage, type: TransactionKind, publicId?: string): BookedPage {
    const transactions = page.transactions.map((each) => ({ ...each, type }));
    return {
      transactions: this.enrichment.enrichBookedTransactions(transactions, publicId),
      hasMoreTransactions: !!page.hasMoreTransactions,
    };
  }
}
