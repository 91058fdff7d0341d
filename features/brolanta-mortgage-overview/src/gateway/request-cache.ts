import { catchError, defer, EMPTY, type Observable, shareReplay, startWith, tap } from 'rxjs';

/** In milliseconds: so long the parts of a page that is being opened share their answers. */
const FRESH = 5000;

/**
 * Sends each request once for all who ask at the same time; one that has failed is sent again for the next who asks. Who asks
 * later gets what is known at once, and then today's answer, if there is one.
 */
export class RequestCache<T> {
  private readonly requests = new Map<unknown, { readonly answer: Observable<T>; readonly time: number }>();
  private readonly known = new Map<unknown, T>();

  getByKey(key: unknown, makeRequest: () => Observable<T>): Observable<T> {
    const former = this.requests.get(key);
    if (former && Date.now() - former.time < FRESH) return former.answer;
    const request = makeRequest().pipe(
      tap((answer) => this.known.set(key, answer)),
      shareReplay(1),
    );
    const update = defer(() => request.pipe(startWith(this.known.get(key)!))).pipe(catchError(() => EMPTY));
    const answer = this.known.has(key) ? update : request;
    this.requests.set(key, { answer, time: Date.now() });
    return answer;
  }

  /** For a request that has no key. */
  get(makeRequest: () => Observable<T>): Observable<T> {
    return this.getByKey(this, makeRequest);
  }
}
