/*
 * Gives access to fundings by id through a cache, so that several callers share a request.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { FundingApi } from './apis';
import type { BqId, FundingAnswer } from './records';
import { RequestCache } from './request-cache';

@Injectable({ providedIn: 'root' })
export class FundingService {
  private readonly api = inject(FundingApi);
  /**
   * Without keepsAnswers a later visit gets the cached answer first and then a new one.
   */
  private readonly cache = new RequestCache<FundingAnswer>();

  getFundingById$(bqFundingId: BqId): Observable<FundingAnswer> {
    return this.cache.getByKey(bqFundingId, () => this.api.getBqFundingById(bqFundingId));
  }
}
