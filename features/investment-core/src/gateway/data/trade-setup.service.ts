import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  amount,
  HttpHeaderService,
  list,
  maybe,
  ParameterizedBffClient,
  type Read,
  record,
  text,
  understand,
} from '@tx-q7700/corvelle-sdk';
import { catchError, type Observable, of, throwError } from 'rxjs';
import type {
  AccountIdentifier,
  Agreement,
  AgreementDetails,
  AgreementType,
  EditTradeSetup,
  MarketDepth,
  TradedSecurity,
  TradeFlowType,
  TradingAccount,
  TradingCustodyAccount,
  TradingSetup,
  TradingSetupResponse,
} from '../../contract';
import { required } from './answers';
import { ErrorDetailsMapper } from './error-details-mapper';
import { buildRequestOptions, type RequestOptionsInput } from './request-options';

const BASE = '/cvx/investment/trade-setup/';

const level = record<MarketDepth['bids'][number]>({ price: amount });
const marketDepth = record<MarketDepth>({ bids: list(level), asks: list(level) });
const agreements = required(list(record<Agreement>({ agreementType: text as Read<AgreementType> })));
const agreementDetails = record<AgreementDetails>({
  agreementText: required(list(record<AgreementDetails['agreementText'][number]>({}))),
});

const account = { accountIdentifier: record<AccountIdentifier>({ publicId: text }), accountName: text };
/** In `message` the bank may say why there is nothing to order. */
const setupAnswer = record<TradingSetupResponse>({
  data: maybe(
    record<TradingSetup>({
      securityDetails: record<TradedSecurity>({ id: text, name: text }),
      marketDepth: maybe(marketDepth),
      custodyAccounts: list(
        record<TradingCustodyAccount>({ ...account, accounts: list(record<TradingAccount>(account)) }),
      ),
    }),
  ) as Read<TradingSetup>,
});
const editSetup = record<EditTradeSetup>({
  securityId: text,
  buySell: text as Read<TradeFlowType>,
  accountIdentifier: account.accountIdentifier,
  settlementAccountIdentifier: account.accountIdentifier,
  marketDepth: maybe(marketDepth),
});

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
    return this.gateway.get(`${BASE}{securityId}/{tradeFlowType}`, options).pipe(
      catchError((failure: unknown) =>
        // An answer with a message for the customer.
        failure instanceof HttpErrorResponse && failure.status === 409
          ? of(failure.error as TradingSetupResponse)
          : throwError(() => this.errors.toError(failure)),
      ),
      understand(setupAnswer),
    );
  }

  /** What an open order can be changed to. */
  getEditTradeSetup(orderId: string, securityId: string): Observable<EditTradeSetup> {
    return this.gateway
      .get(`${BASE}edit/{securityId}/{orderId}`, this.options({ pathParams: { securityId, orderId } }))
      .pipe(understand(editSetup));
  }

  getMarketDepth(securityId: string): Observable<MarketDepth> {
    return this.gateway
      .get(`${BASE}market-depth`, this.options({ queryParams: { securityId } }))
      .pipe(understand(marketDepth));
  }

  getAgreements(): Observable<{ agreements: Agreement[] }> {
    return this.gateway
      .get(`${BASE}agreements`, this.options())
      .pipe(understand(record<{ agreements: Agreement[] }>({ agreements })));
  }

  getAgreementDetails(agreement: AgreementType): Observable<AgreementDetails> {
    return this.gateway
      .get(`${BASE}agreement-detail`, this.options({ queryParams: { agreement } }))
      .pipe(understand(agreementDetails));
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
