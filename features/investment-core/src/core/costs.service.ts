/*
 * Fetches the costs of a planned trade, and searches and opens earlier cost inquiries. It keeps no
 * state and handles no errors, so failures reach the subscriber.
 */
import { inject, Injectable } from '@angular/core';
import { HttpHeaderService, ParameterizedBffClient } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import type { CostsInput, TradeCosts } from '../contract';
import { buildRequestOptions } from './request-options';

const BASE = '/cvx/investment/trade-costs';

/** What trades cost, and have cost. */
@Injectable({ providedIn: 'root' })
export class CostsService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);

  getCosts(costsInput: CostsInput): Observable<TradeCosts> {
    // Picks the fields by name, so that further properties on the caller's object don't end up in
    // the query.
    const { securityId, account, custodyAccount, tradeType, buySell, price, quantity } = costsInput;
    const queryParams = { securityId, account, custodyAccount, tradeType, buySell, price, quantity };
    return this.gateway.get(BASE, buildRequestOptions(this.headers, { queryParams }));
  }

  /** The choices of the search for earlier costs. */
  getCostInquiriesSetup<T>(): Observable<T> {
    // `T` is only the caller's claim about the answer; nothing here checks it.
    return this.gateway.get(`${BASE}/inquiries-setup`, buildRequestOptions(this.headers));
  }

  search<T>(criteria: object): Observable<T> {
    return this.gateway.post(`${BASE}/inquiries`, criteria, buildRequestOptions(this.headers));
  }

  getCostInquiryDetails(inquiryId: string): Observable<TradeCosts> {
    const options = buildRequestOptions(this.headers, { pathParams: { inquiryId } });
    // `BASE` is inserted here, but `{inquiryId}` has no dollar sign and stays in the text for the
    // client to fill from `pathParams`. Both names must match.
    return this.gateway.get(`${BASE}/inquiries/{inquiryId}`, options);
  }
}
