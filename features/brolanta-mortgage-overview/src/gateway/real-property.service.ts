/*
 * Provides the address of a home by its id, with one request shared by its callers.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { RealPropertyApi } from './apis';
import type { BqId, RealPropertyAddress } from './records';
import { RequestCache } from './request-cache';

@Injectable({ providedIn: 'root' })
export class RealPropertyService {
  private readonly api = inject(RealPropertyApi);
  /**
   * An address is loaded again only until there is an answer; a failed request isn't kept, so the
   * next visit tries again.
   */
  private readonly cache = new RequestCache<RealPropertyAddress>({ keepsAnswers: true });

  getAddressForRealPropertyId$(bqRealPropertyId: BqId): Observable<RealPropertyAddress> {
    return this.cache.getByKey(bqRealPropertyId, () => this.api.getBqRealPropertyAddress(bqRealPropertyId));
  }
}
