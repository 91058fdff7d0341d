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

/** Parts of a page change places while it is drawn; who hasn't asked again after that has left it. */
const LEFT_AFTER_MS = 1000;

/** Counts how often a page, or a part of one, has come into view. */
@Injectable({ providedIn: 'root' })
class Visits {
  count = 0;
  /** Somebody is back at a page that still waits for its first answer. */
  readonly waiting = new Subject<void>();
}

/** Has a page read its resources anew each time it comes into view; to be called in its constructor. */
export function reloadInView(...resources: readonly Pick<ResourceRef<unknown>, 'reload'>[]): void {
  const visits = inject(Visits);
  visits.count++;
  let isBack = false;
  loadInView(() => {
    visits.count++;
    // A resource without an answer doesn't reload.
    const areReloading = resources.map((resource) => resource.reload());
    if (isBack && areReloading.includes(false)) visits.waiting.next();
    isBack = true;
  });
}

interface Entry<T> {
  /** When it was answered; absent until then. */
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
  private readonly known = new Map<unknown, T>();
  private readonly keepsAnswers: boolean;

  constructor({ keepsAnswers = false } = {}) {
    this.keepsAnswers = keepsAnswers;
  }

  getByKey(key: unknown, makeRequest: () => Observable<T>): Observable<T> {
    const former = this.entries.get(key);
    if (former && (this.keepsAnswers || (former.visit ?? this.visits.count) === this.visits.count))
      return former.answer;
    const request = this.visits.waiting.pipe(
      auditTime(0), // a page and its parts come back together
      startWith(undefined),
      switchMap(makeRequest),
      take(1),
      tap((answer) => {
        this.known.set(key, answer);
        entry.visit = this.visits.count;
      }),
      share({
        connector: () => new ReplaySubject<T>(1),
        resetOnComplete: false,
        resetOnRefCountZero: () => timer(LEFT_AFTER_MS),
      }),
    );
    const update = defer(() => request.pipe(startWith(this.known.get(key)!))).pipe(catchError(() => EMPTY));
    const entry: Entry<T> = { answer: this.known.has(key) ? update : request };
    this.entries.set(key, entry);
    return entry.answer;
  }

  /** Answers a request that has no key. */
  get(makeRequest: () => Observable<T>): Observable<T> {
    return this.getByKey(this, makeRequest);
  }
}
