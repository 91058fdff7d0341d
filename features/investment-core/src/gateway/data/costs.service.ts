import { inject, Injectable } from '@angular/core';
import {
  amount,
  HttpHeaderService,
  list,
  maybe,
  ParameterizedBffClient,
  record,
  understand,
} from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import type { CostCategory, CostItem, CostsInput, TradeCosts } from '../../contract';
import { buildRequestOptions } from './request-options';

const BASE = '/cvx/investment/trade-costs';

const item = record<CostItem>({ value: amount });
const overTime = record<NonNullable<TradeCosts['overTimeCosts']>>({
  costs: list(item),
  averageAnnualPercentageRate: record({}),
});
const costs = record<TradeCosts>({
  orderDetails: record<TradeCosts['orderDetails']>({ marketValue: amount, netValue: amount }),
  overTimeCosts: maybe(overTime),
  costCategories: list(
    record<CostCategory>({
      subCategories: list(record<CostCategory['subCategories'][number]>({ costs: list(item) })),
      value: amount,
    }),
  ),
});

/** What trades cost, and have cost. */
@Injectable({ providedIn: 'root' })
export class CostsService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);

  getCosts(costsInput: CostsInput): Observable<TradeCosts> {
    const { securityId, account, custodyAccount, tradeType, buySell, price, quantity } = costsInput;
    const queryParams = { securityId, account, custodyAccount, tradeType, buySell, price, quantity };
    return this.gateway.get(BASE, buildRequestOptions(this.headers, { queryParams })).pipe(understand(costs));
  }

  /** The choices of the search for earlier costs. */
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
