import type { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { InvestmentRestUrls } from '../../contract';
import type {
  CustodyAccountsHistorySetup,
  HistoricTransactionsPage,
  HistoryExportFileType,
  HistorySecurity,
  OngoingTrade,
} from '../model';
import { historySecurities, historySetup, ongoingTrades as trades, transactionsPage } from './answers';
import { InvestmentGateway } from './investment-gateway';

const { custodyAccountsHistory: history, ongoingTrades } = InvestmentRestUrls;
const file = { observe: 'response', responseType: 'blob' } as const;

/** Requests about orders and trades. Periods are in milliseconds and include their last day. */
@Injectable({ providedIn: 'root' })
export class TradeOverviewHttpService {
  private readonly gateway = inject(InvestmentGateway);

  getOngoingTrades(): Observable<OngoingTrade[]> {
    return this.gateway.get(ongoingTrades.all, { version: 2 }).pipe(understand(trades));
  }

  getCustodyAccountsHistoricTransactionsSetup(): Observable<CustodyAccountsHistorySetup> {
    return this.gateway.get(history.setup).pipe(understand(historySetup));
  }

  /** The securities that the account's history can be filtered by. */
  getCustodyAccountSecurities(publicId: string): Observable<HistorySecurity[]> {
    return this.gateway.get(history.position, { pathParams: { publicId } }).pipe(understand(historySecurities));
  }

  /** The first page is 0. */
  getCustodyAccountHistoricTransactions(
    publicId: string,
    periodStart: number,
    periodEnd: number,
    page: number,
    securityId?: string | null,
  ): Observable<HistoricTransactionsPage> {
    const queryParams = { page, periodStart, periodEnd, securityId: securityId || undefined };
    return this.gateway
      .get(history.transactions, { pathParams: { publicId }, queryParams })
      .pipe(understand(transactionsPage));
  }

  /** Returns the whole response, because a header contains the file name. */
  generateCustodyAccountHistoryExportFile(
    publicId: string,
    periodStart: string,
    periodEnd: string,
    securityId: string | null | undefined,
    fileType: HistoryExportFileType,
  ): Observable<HttpResponse<Blob>> {
    const queryParams = { periodStart, periodEnd, securityId: securityId || undefined, fileType };
    return this.gateway.get(history.transactionsFile, { pathParams: { publicId }, queryParams }, file);
  }

  /** Creates the receipt of a trade as a PDF. `id` is its `tradeOrderNo`. */
  generateReceipt(id: string): Observable<HttpResponse<Blob>> {
    return this.gateway.get(history.receipt, { pathParams: { id } }, file);
  }
}
