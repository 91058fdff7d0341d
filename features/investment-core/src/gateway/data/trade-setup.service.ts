import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  amount,
  type Given,
  given,
  HttpHeaderService,
  list,
  maybe,
  oneOf,
  ParameterizedBffClient,
  type Read,
  record,
  text,
  understand,
} from '@tx-q7700/corvelle-sdk';
import { catchError, type Observable, of, throwError } from 'rxjs';
import {
  type Agreement,
  type AgreementDetails,
  type EditTradeSetup,
  type LimitTradeEntry,
  type MarketDepth,
  type OrderAccountIdentifier,
  securityTypeOf,
  type TradedSecurity,
  type TradeFlowType,
  type TradeTypes,
  type TradingAccount,
  type TradingCustodyAccount,
  type TradingSetup,
  type TradingSetupResponse,
} from '../../contract';
import { dataOrMessage, day, marketDepth, required, textIfAny } from './answers';
import { ErrorDetailsMapper } from './error-details-mapper';
import { buildRequestOptions, type RequestOptionsInput } from './request-options';

const BASE = '/cvx/investment/trade-setup/';

const agreements = required(list(record<Agreement>({ agreementType: text })));
const agreementDetails = record<AgreementDetails>({
  agreementText: required(list(record<AgreementDetails['agreementText'][number]>({}))),
});

/** An order gives it back whole, and exactly as it came. */
const accountIdentifier = record<OrderAccountIdentifier>({ publicId: given });
const account = { accountIdentifier, accountName: textIfAny, accountBalance: amount };
const entry = maybe(
  record<LimitTradeEntry>({
    price: maybe(amount),
    priceAt: maybe(day),
    top: maybe(amount),
    bottom: maybe(amount),
    lastValidDate: maybe(day),
    disabledDates: maybe(list(day)),
  }),
);
const setup: Read<TradingSetup> = (value, place) => {
  const known = record<TradingSetup>({
    securityDetails: record<TradedSecurity>({ id: given, name: textIfAny, isin: textIfAny }),
    tradeTypes: maybe(record<TradeTypes>({ immediate: entry, market: entry, limit: entry, stockExchange: entry })),
    marketDepth: maybe(marketDepth),
    custodyAccounts: list(
      record<TradingCustodyAccount>({ ...account, accounts: list(record<TradingAccount>(account)) }),
    ),
  })(value, place);
  // Nobody knows what a quantity of it counts.
  return securityTypeOf(known.securityDetails.type) ? known : { ...known, tradeTypes: undefined };
};
/** There may also be nothing to order until the customer has agreed to the terms. */
const setupAnswer: Read<TradingSetupResponse> = (value, place) => {
  const { showAcceptTradingAgreement } = record<TradingSetupResponse>({})(value, place);
  return dataOrMessage(showAcceptTradingAgreement ? (maybe(setup) as Read<TradingSetup>) : setup)(value, place);
};
const direction: Read<TradeFlowType> = (value, place) =>
  text(oneOf(['BUY', 'SELL'], undefined)(value, place), place) as TradeFlowType;
const editSetup: Read<EditTradeSetup> = (value, place) => {
  const known = record<EditTradeSetup>({
    securityId: given,
    securityName: textIfAny,
    isin: textIfAny,
    buySell: direction,
    accountIdentifier,
    accountName: textIfAny,
    settlementAccountIdentifier: accountIdentifier,
    settlementAccountName: textIfAny,
    stockExchange: entry,
    marketDepth: maybe(marketDepth),
  })(value, place);
  return securityTypeOf(known.securityType) ? known : { ...known, stockExchange: undefined };
};

/** What an order screen needs to know before the customer can order, and the agreements that he trades under. */
@Injectable({ providedIn: 'root' })
export class TradeSetupService {
  private readonly errors = inject(ErrorDetailsMapper);
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);

  getTradingSetup(
    securityId: Given | undefined,
    tradeFlowType: TradeFlowType | undefined,
    custodyAccountPublicId?: Given,
  ): Observable<TradingSetupResponse> {
    if (!securityId) throw new Error('Unable to acquire trading setup without id of security');
    if (!tradeFlowType) throw new Error('Unable to acquire trading setup without trade flow type (buy or sell)');
    const options = this.options({
      version: 4,
      queryParams: { publicId: custodyAccountPublicId || undefined },
      pathParams: { securityId: `${securityId}`, tradeFlowType },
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
  getEditTradeSetup(orderId: Given, securityId: string): Observable<EditTradeSetup> {
    return this.gateway
      .get(`${BASE}edit/{securityId}/{orderId}`, this.options({ pathParams: { securityId, orderId: `${orderId}` } }))
      .pipe(understand(editSetup));
  }

  getMarketDepth(securityId: Given): Observable<MarketDepth> {
    return this.gateway
      .get(`${BASE}market-depth`, this.options({ queryParams: { securityId } }))
      .pipe(understand(marketDepth));
  }

  getAgreements(): Observable<{ agreements: Agreement[] }> {
    return this.gateway
      .get(`${BASE}agreements`, this.options())
      .pipe(understand(record<{ agreements: Agreement[] }>({ agreements })));
  }

  getAgreementDetails(agreement: string): Observable<AgreementDetails> {
    return this.gateway
      .get(`${BASE}agreement-detail`, this.options({ queryParams: { agreement } }))
      .pipe(understand(agreementDetails));
  }

  approveAgreement(agreement: string): Observable<unknown> {
    return this.gateway.post(`${BASE}agreement/approve`, {}, this.options({ queryParams: { agreement } }));
  }

  unsubscribeAgreement(agreement: string): Observable<unknown> {
    return this.gateway.post(`${BASE}agreement/unsubscribe`, {}, this.options({ queryParams: { agreement } }));
  }

  private options(input?: RequestOptionsInput) {
    return buildRequestOptions(this.headers, input);
  }
}
