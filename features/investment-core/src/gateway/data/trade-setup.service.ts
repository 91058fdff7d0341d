import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  amount,
  type Given,
  given,
  HttpHeaderService,
  id,
  list,
  maybe,
  number,
  oneOf,
  ParameterizedBffClient,
  type Read,
  record,
  text,
  understand,
  whole,
  yesOrNo,
} from '@tx-q7700/corvelle-sdk';
import { catchError, type Observable, of, throwError, timeout } from 'rxjs';
import {
  type Agreement,
  type AgreementDetails,
  type AgreementSection,
  type EditTradeSetup,
  type LimitTradeEntry,
  type MarketDepth,
  type OrderAccountIdentifier,
  type TradedSecurity,
  type TradeFlowType,
  type TradeTypes,
  type TradingAccount,
  type TradingCustodyAccount,
  type TradingSetup,
  type TradingSetupResponse,
} from '../../contract';
import { dataOrMessage, day, knownAmount, marketDepth, required, textIfAny } from './answers';
import { ErrorDetailsMapper } from './error-details-mapper';
import { BLOCKING_REQUEST_MS, buildRequestOptions, type RequestOptionsInput } from './request-options';

const BASE = '/cvx/investment/trade-setup/';

const agreements = required(list(record<Agreement>({ agreementType: text })));
/** A text or a number. A missing value becomes an empty cell. */
const cell: Read<string> = (value, place) => id(value ?? '', place);
const agreementDetails = record<AgreementDetails>({
  agreementSigned: yesOrNo,
  acceptedDate: maybe(day),
  unsubscribedDate: maybe(day),
  agreementText: required(
    list(record<AgreementSection>({ items: maybe(whole(cell)), rows: maybe(whole(whole(cell))) })),
  ),
  fee: maybe(knownAmount),
});

/** Orders send this back unchanged, with all its fields. */
const accountIdentifier = record<OrderAccountIdentifier>({ publicId: given });
const account = {
  accountIdentifier,
  accountName: textIfAny,
  accountBalance: amount,
  accountAvailableBalance: maybe(knownAmount),
  exchangeRate: maybe(number),
};
const accounts = maybe(list(record<TradingAccount>(account)));
/** Required, because the unit of the quantity depends on it. */
const securityType: Read<string> = (value, place) => text(value || undefined, place);
const entry = maybe(
  record<LimitTradeEntry>({
    price: maybe(amount),
    priceAt: maybe(day),
    top: maybe(knownAmount),
    bottom: maybe(knownAmount),
    lastValidDate: maybe(day),
    disabledDates: maybe(list(day)),
  }),
);
const tradeTypes = record<TradeTypes>({
  immediate: entry,
  market: entry,
  limit: entry,
  stockExchange: entry,
  marketOpen: maybe(yesOrNo),
  marketOpeningTime: maybe(day),
});
const setup = record<TradingSetup>({
  securityDetails: record<TradedSecurity>({
    id: given,
    name: textIfAny,
    isin: textIfAny,
    type: securityType,
    nominalFold: maybe(number),
  }),
  tradeTypes: maybe(tradeTypes),
  securityPrice: maybe(knownAmount),
  minQuantity: maybe(number),
  marketDepth: maybe(marketDepth),
  custodyAccounts: required(
    list(
      record<TradingCustodyAccount>({
        ...account,
        portfolioInCustomerChosenCurrency: amount,
        disposableQuantity: maybe(number),
        accounts: (value, place) => accounts(value, place) ?? [],
      }),
    ),
  ),
});
/** The data may also be missing if the customer must first accept the trading agreement. */
const setupAnswer: Read<TradingSetupResponse> = (value, place) => {
  const { showAcceptTradingAgreement } = record<TradingSetupResponse>({})(value, place);
  return dataOrMessage(showAcceptTradingAgreement ? (maybe(setup) as Read<TradingSetup>) : setup)(value, place);
};
const direction: Read<TradeFlowType> = (value, place) =>
  text(oneOf(['BUY', 'SELL'], undefined)(value, place), place) as TradeFlowType;
const editSetup = record<EditTradeSetup>({
  securityId: given,
  securityName: textIfAny,
  isin: textIfAny,
  securityType,
  buySell: direction,
  nominalFold: maybe(number),
  disposableQuantity: maybe(number),
  marketOpen: maybe(yesOrNo),
  accountIdentifier,
  accountName: textIfAny,
  accountValue: amount,
  settlementAccountIdentifier: accountIdentifier,
  settlementAccountName: textIfAny,
  settlementAccountBalance: amount,
  settlementAccountAvailableBalance: maybe(knownAmount),
  stockExchange: entry,
  marketDepth: maybe(marketDepth),
});

/** Loads what an order screen needs, and the agreements that the customer must accept before he trades. */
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
      timeout(BLOCKING_REQUEST_MS),
      catchError((failure: unknown) =>
        // With status 409, the answer contains a message for the customer.
        failure instanceof HttpErrorResponse && failure.status === 409
          ? of(failure.error as TradingSetupResponse)
          : throwError(() => this.errors.toError(failure)),
      ),
      understand(setupAnswer),
    );
  }

  /** The values that an open order can be changed to. */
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
    return this.change('approve', agreement);
  }

  unsubscribeAgreement(agreement: string): Observable<unknown> {
    return this.change('unsubscribe', agreement);
  }

  private change(action: string, agreement: string): Observable<unknown> {
    return this.gateway.post(`${BASE}agreement/${action}`, {}, this.options({ queryParams: { agreement } }));
  }

  private options(input?: RequestOptionsInput) {
    return buildRequestOptions(this.headers, input);
  }
}
