import { type Observable, shareReplay } from 'rxjs';

/** Sends each request once for all who ask; one that has failed is sent again for the next who asks. */
export class RequestCache<T> {
  private readonly requests = new Map<unknown, Observable<T>>();

  getByKey(key: unknown, makeRequest: () => Observable<T>): Observable<T> {
    let request = this.requests.get(key);
    if (!request) this.requests.set(key, (request = makeRequest().pipe(shareReplay(1))));
    return request;
  }

  /** For a request that has no key. */
  get(makeRequest: () => Observable<T>): Observable<T> {
    return this.getByKey(this, makeRequest);
  }
}
