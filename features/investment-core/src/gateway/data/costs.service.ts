import { inject, Injectable } from '@angular/core';
import {
  amount,
  HttpHeaderService,
  list,
  maybe,
  number,
  oneOf,
  ParameterizedBffClient,
  record,
  understand,
} from '@tx-q7700/corvelle-sdk';
import { type Observable, timeout } from 'rxjs';
import type { AnnualRate, CostCategory, CostItem, CostsInput, CostSubCategory, TradeCosts } from '../../contract';
import { day, knownAmount, textIfAny } from './answers';
import { BLOCKING_REQUEST_MS, buildRequestOptions } from './request-options';

const BASE = '/cvx/investment/trade-costs';

const item = record<CostItem>({ title: textIfAny, value: amount, percentage: maybe(number) });
const items = maybe(list(item));
const costs = record<TradeCosts>({
  orderDetails: record<TradeCosts['orderDetails']>({
    marketValue: amount,
    netValue: maybe(knownAmount),
    buySell: oneOf(['BUY', 'SELL'], undefined),
    quantity: maybe(number),
    inquiryTime: maybe(day),
  }),
  firstYearCosts: maybe(item),
  serviceCosts: maybe(item),
  productCosts: maybe(item),
  commissionCosts: maybe(item),
  overTimeCosts: maybe(
    record<NonNullable<TradeCosts['overTimeCosts']>>({
      costs: items,
      averageAnnualPercentageRate: maybe(record<AnnualRate>({ title: textIfAny, percentage: number })),
    }),
  ),
  costCategories: maybe(
    list(
      record<CostCategory>({
        subCategories: maybe(list(record<CostSubCategory>({ costs: items }))),
        value: amount,
        percentage: maybe(number),
      }),
    ),
  ),
});

/** The costs of a new order, and of earlier ones. */
@Injectable({ providedIn: 'root' })
export class CostsService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);

  /** Has a timeout, because the customer can order without seeing the costs. */
  getCosts(costsInput: CostsInput): Observable<TradeCosts> {
    const { securityId, account, custodyAccount, tradeType, buySell, price, quantity } = costsInput;
    const queryParams = { securityId, account, custodyAccount, tradeType, buySell, price, quantity };
    return this.gateway
      .get(BASE, buildRequestOptions(this.headers, { queryParams }))
      .pipe(timeout(BLOCKING_REQUEST_MS), understand(costs));
  }

  /** The options of the search for earlier costs. */
  getCostInquiriesSetup<T>(): Observable<T> {
    return this.gateway.get(`${BASE}/inquiries-setup`, buildRequestOptions(this.headers));
  }

  search<T>(criteria: object): Observable<T> {
    return this.gateway.post(`${BASE}/inquiries`, criteria, buildRequestOptions(this.headers));
  }

  getCostInquiryDetails(inquiryId: string): Observable<TradeCosts> {
    const options = buildRequestOptions(this.headers, { pathParams: { inquiryId } });
    return this.gateway.get(`${BASE}/inquiries/{inquiryId}`, options).pipe(understand(costs));
  }
}
