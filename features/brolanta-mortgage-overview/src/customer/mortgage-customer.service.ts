/*
 * Finds out who the customer is, in two independent ways: by a cached search at the partner, and
 * by the reference number in the page's address. The search turns the partner's
 * "customer-not-found" into a MortgageCustomer without an id, so callers ask isCustomerFound() and
 * need no error handling for that case.
 */
import type { HttpErrorResponse } from '@angular/common/http';
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { catchError, map, type Observable, of, throwError } from 'rxjs';
import { CustomerApi } from '../gateway/apis';
import type { BqId } from '../gateway/records';
import { RequestCache } from '../gateway/request-cache';

/** The customer's id at the partner; undefined if he isn't a customer there. */
export class MortgageCustomer {
  constructor(readonly bqCustomerId?: BqId | null) {}

  /**
   * Compares with undefined and null only, so an id of 0 counts as found.
   */
  isCustomerFound(): boolean {
    return this.bqCustomerId !== undefined && this.bqCustomerId !== null;
  }
}

@Injectable({ providedIn: 'root' })
export class MortgageCustomerService {
  private readonly api = inject(CustomerApi);
  private readonly document = inject(DOCUMENT);
  private readonly cache = new RequestCache<MortgageCustomer>();

  getCurrentCustomer$(): Observable<MortgageCustomer> {
    // The error is mapped inside the cached request, so "not a customer" is kept like any other
    // answer. Other errors pass through, and the next call sends the request again.
    return this.cache.get(() =>
      this.api.searchBqCustomer().pipe(
        map(({ bqCustomerId }) => new MortgageCustomer(bqCustomerId)),
        catchError((error: unknown) => (isNotFound(error) ? of(new MortgageCustomer()) : throwError(() => error))),
      ),
    );
  }

  /**
   * Some containers have the customer's reference number in the page's address: "/12345/overview" or
   * "/app/staging/12345/overview".
   */
  getCustomerRef(): number | undefined {
    const path = this.document.location.pathname;
    // The path starts with a slash, so the first part of the split is empty and is skipped:
    // "/12345/overview" gives "12345".
    const [, first = ''] = path.split('/');
    const candidate = /^\d+$/.test(first) ? first : /\/staging\/(\d+)\//.exec(path)?.[1];
    // Without a candidate Number gives NaN, which becomes undefined, as does 0. Leading zeros are
    // lost: "007" gives 7.
    return Number(candidate) || undefined;
  }
}

/**
 * The body can be null, for example in an empty response, hence the optional access.
 */
const isNotFound = (error: unknown) =>
  ((error as HttpErrorResponse).error as { errorSid?: string } | null)?.errorSid === 'customer-not-found';
