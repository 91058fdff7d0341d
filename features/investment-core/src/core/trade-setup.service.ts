import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { HttpHeaderService, ParameterizedBffClient } from '@tx-q7700/corvelle-sdk';
import { catchError, type Observable, of, throwError } from 'rxjs';
import type {
  Agreement,
  AgreementDetails,
  AgreementType,
  EditTradeSetup,
  MarketDepth,
  TradeFlowType,
  TradingSetupResponse,
} from '../contract';
import { ErrorDetailsMapper } from './error-details-mapper';
import { buildRequestOptions, type RequestOptionsInput } from './request-options';

const BASE = '/cvx/investment/trade-setup/';

/** What an order screen needs to know before the customer can order, and the agreements that he trades under. */
@Injectable({ providedIn: 'root' })
export class TradeSetupService {
  private readonly errors = inject(ErrorDetailsMapper);
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);

  getTradingSetup(
    securityId: string | undefined,
    tradeFlowType: TradeFlowType | undefined,
    custodyAccountPublicId?: string,
  ): Observable<TradingSetupResponse> {
    if (!securityId) throw new Error('Unable to acquire trading setup without id of security');
    if (!tradeFlowType) throw new Error('Unable to acquire trading setup without trade flow type (buy or sell)');
    const options = this.options({
      version: 4,
      queryParams: { publicId: custodyAccountPublicId || undefined },
      pathParams: { securityId, tradeFlowType },
    });
    return this.gateway.get<TradingSetupResponse>(`${BASE}{securityId}/{tradeFlowType}`, options).pipe(
      catchError((failure: unknown) =>
        // An answer with a message for the customer.
        failure instanceof HttpErrorResponse && failure.status === 409
          ? of(failure.error as TradingSetupResponse)
          : throwError(() => this.errors.toError(failure)),
      ),
    );
  }

  /** What an open order can be changed to. */
  getEditTradeSetup(orderId: string, securityId: string): Observable<EditTradeSetup> {
    return this.gateway.get(
      `${BASE}edit/{securityId}/{orderId}`,
      this.options({ pathParams: { securityId, orderId } }),
    );
  }

  getMarketDepth(securityId: string): Observable<MarketDepth> {
    return this.gateway.get(`${BASE}market-depth`, this.options({ queryParams: { securityId } }));
  }

  getAgreements(): Observable<{ agreements: Agreement[] }> {
    return this.gateway.get(`${BASE}agreements`, this.options());
  }

  getAgreementDetails(agreement: AgreementType): Observable<AgreementDetails> {
    return this.gateway.get(`${BASE}agreement-detail`, this.options({ queryParams: { agreement } }));
  }

  approveAgreement(agreement: AgreementType): Observable<unknown> {
    return this.gateway.post(`${BASE}agreement/approve`, {}, this.options({ queryParams: { agreement } }));
  }

  unsubscribeAgreement(agreement: AgreementType): Observable<unknown> {
    return this.gateway.post(`${BASE}agreement/unsubscribe`, {}, this.options({ queryParams: { agreement } }));
  }

  private options(input?: RequestOptionsInput) {
    return buildRequestOptions(this.headers, input);
  }
}
