import { inject, Injectable } from '@angular/core';
import { list, maybe, record, understand } from '@tx-q7700/corvelle-sdk';
import { map, type Observable } from 'rxjs';
import { type TransactionEntity, TransactionKind } from '../contract';
import { TransactionEnrichmentService } from '../enrichment/transaction-enrichment.service';
import { transaction } from './answers';
import { type BookedPageRequest, TransactionsEndpoints } from './transactions-endpoints';
import { TransactionsGateway } from './transactions-gateway';

export interface BookedPage {
  transactions: readonly TransactionEntity[];
  hasMoreTransactions: boolean;
}

const bookedPage = maybe(record<BookedPage>({ transactions: list(transaction) }));

/** Asks for transactions of several accounts. */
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
    return this.gateway.get(TransactionsEndpoints.bookedTransactionList.getEndpoint(request)).pipe(
      understand(bookedPage),
      map((page) => this.toPage(page, type, request.publicId)),
    );
  }

  getTransactions(request: TransactionsRequest): Observable<BookedPage> {
    const { amountRange, external, dateFrom, dateTo, categoryIds, postingid, defaultShadowAccount, ...same } = request;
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

  /** The bank may answer without a page. */
  private toPage(page: BookedPage | undefined, type: TransactionKind, publicId?: string): BookedPage {
    const transactions = (page?.transactions ?? []).map((each) => ({
      ...each,
      postingId: each.postingId ?? each.id,
      type,
    }));
    return {
      transactions: this.enrichment.enrichBookedTransactions(transactions, publicId),
      hasMoreTransactions: !!page?.hasMoreTransactions,
    };
  }
}
