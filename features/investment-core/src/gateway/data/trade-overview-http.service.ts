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

/** Orders and trades. Periods are in milliseconds, their ends included. */
@Injectable({ providedIn: 'root' })
export class TradeOverviewHttpService {
  private readonly gateway = inject(InvestmentGateway);

  getOngoingTrades(): Observable<OngoingTrade[]> {
    return this.gateway.get(ongoingTrades.all, { version: 2 }).pipe(understand(trades));
  }

  getCustodyAccountsHistoricTransactionsSetup(): Observable<CustodyAccountsHistorySetup> {
    return this.gateway.get(history.setup).pipe(understand(historySetup));
  }

  /** What the account's history can be narrowed to. */
  getCustodyAccountSecurities(publicId: string): Observable<HistorySecurity[]> {
    return this.gateway.get(history.position, { pathParams: { publicId } }).pipe(understand(historySecurities));
  }

  /** Pages count from 0. */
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

  /** The whole answer: its header names the file. */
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

  /** A PDF about the trade with that number. */
  generateReceipt(id: string): Observable<HttpResponse<Blob>> {
    return this.gateway.get(history.receipt, { pathParams: { id } }, file);
  }
}
