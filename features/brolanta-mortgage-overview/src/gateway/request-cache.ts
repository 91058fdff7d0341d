import { inject, Injectable, type ResourceRef } from '@angular/core';
import { loadInView } from '@tx-q7700/kit';
import {
  auditTime,
  catchError,
  defer,
  EMPTY,
  type Observable,
  ReplaySubject,
  share,
  startWith,
  Subject,
  switchMap,
  take,
  tap,
  timer,
} from 'rxjs';

/**
 * While a page renders, its parts may unsubscribe and subscribe again. Only after this time without subscribers the
 * request is cancelled.
 */
const LEFT_AFTER_MS = 1000;

/** Counts how often a page, or a part of one, has come into view. */
@Injectable({ providedIn: 'root' })
class Visits {
  count = 0;
  /** Emits when the customer comes back to a page that still waits for its first answer. */
  readonly waiting = new Subject<void>();
}

/** Reloads the resources each time the page comes into view. Call it in the page's constructor. */
export function reloadInView(...resources: readonly Pick<ResourceRef<unknown>, 'reload'>[]): void {
  const visits = inject(Visits);
  visits.count++;
  let isBack = false;
  loadInView(() => {
    visits.count++;
    // `reload` returns false if the resource is still loading.
    const areReloading = resources.map((resource) => resource.reload());
    if (isBack && areReloading.includes(false)) visits.waiting.next();
    isBack = true;
  });
}

interface Entry<T> {
  /** The number of the visit in which the answer came; undefined until then. */
  visit?: number;
  readonly answer: Observable<T>;
}

/**
 * Sends each request once a visit, or only once if the cache `keepsAnswers`. Sends it again if it has failed, or if every
 * caller left before the answer. On a later visit a caller gets the cached answer at once, and then the new one.
 */
export class RequestCache<T> {
  private readonly visits = inject(Visits);
  private readonly entries = new Map<unknown, Entry<T>>();
  private readonly lastAnswers = new Map<unknown, T>();
  private readonly keepsAnswers: boolean;

  constructor({ keepsAnswers = false } = {}) {
    this.keepsAnswers = keepsAnswers;
  }

  getByKey(key: unknown, makeRequest: () => Observable<T>): Observable<T> {
    const previous = this.entries.get(key);
    if (previous && (this.keepsAnswers || (previous.visit ?? this.visits.count) === this.visits.count))
      return previous.answer;
    const request = this.visits.waiting.pipe(
      auditTime(0), // The page and its parts come into view together, but should send only one request.
      startWith(undefined),
      switchMap(makeRequest),
      take(1),
      tap((answer) => {
        this.lastAnswers.set(key, answer);
        entry.visit = this.visits.count;
      }),
      share({
        connector: () => new ReplaySubject<T>(1),
        resetOnComplete: false,
        resetOnRefCountZero: () => timer(LEFT_AFTER_MS),
      }),
    );
    const update = defer(() => request.pipe(startWith(this.lastAnswers.get(key)!))).pipe(catchError(() => EMPTY));
    const entry: Entry<T> = { answer: this.lastAnswers.has(key) ? update : request };
    this.entries.set(key, entry);
    return entry.answer;
  }

  /** For a cache with a single request, which needs no key. */
  get(makeRequest: () => Observable<T>): Observable<T> {
    return this.getByKey(this, makeRequest);
  }
}
