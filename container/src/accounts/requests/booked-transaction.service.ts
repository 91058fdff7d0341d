import type { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { type TransactionEntity, TransactionKind } from '../contract';
import { TransactionEnrichmentService } from '../enrichment/transaction-enrichment.service';
import { type BookedPageRequest, TransactionsEndpoints } from './transactions-endpoints';
import { TransactionsGateway } from './transactions-gateway';

export interface BookedPage {
  transactions: readonly TransactionEntity[];
  hasMoreTransactions: boolean;
}

/** For transactions of several accounts. */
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

  /** Null when the bank answers without a page. */
  get(request: BookedPageRequest): Observable<BookedPage | null> {
    const type = request.searchInput ? TransactionKind.search : TransactionKind.booked;
    return this.gateway
      .get<HttpResponse<Partial<BookedPage>>>(TransactionsEndpoints.bookedTransactionList.getEndpoint(request), {
        observe: 'response',
      })
      .pipe(map(({ body }) => (body ? this.toPage(body, type, request.publicId) : null)));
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
    return this.gateway
      .post<Partial<BookedPage>>(TransactionsEndpoints.transactions.getEndpoint(), body)
      .pipe(map((page) => this.toPage(page, TransactionKind.booked)));
  }

  private toPage(page: Partial<BookedPage>, type: TransactionKind, publicId?: string): BookedPage {
    const transactions = (page.transactions ?? []).map((each) => ({ ...each, type }));
    return {
      transactions: this.enrichment.enrichBookedTransactions(transactions, publicId),
      hasMoreTransactions: !!page.hasMoreTransactions,
    };
  }
}
