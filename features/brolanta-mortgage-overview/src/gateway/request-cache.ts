import { inject, Injectable, type ResourceRef } from '@angular/core';
import { loadInView } from '@tx-q7700/kit';
import { catchError, defer, EMPTY, type Observable, shareReplay, startWith, tap } from 'rxjs';

/** Counts how often a page, or a part of one, has come into view. */
@Injectable({ providedIn: 'root' })
class Visits {
  count = 0;
}

/** Has a page read its resources anew each time it comes into view; to be called in its constructor. */
export function reloadInView(...resources: readonly Pick<ResourceRef<unknown>, 'reload'>[]): void {
  const visits = inject(Visits);
  visits.count++;
  loadInView(() => {
    visits.count++;
    for (const resource of resources) resource.reload();
  });
}

interface Entry<T> {
  /** When it was answered; absent until then. */
  visit?: number;
  readonly answer: Observable<T>;
}

/**
 * Sends each request once a visit for all who ask; one that has failed is sent again for the next who asks. Who comes back
 * gets what is known at once, and then today's answer, if there is one.
 */
export class RequestCache<T> {
  private readonly visits = inject(Visits);
  private readonly entries = new Map<unknown, Entry<T>>();
  private readonly known = new Map<unknown, T>();

  getByKey(key: unknown, makeRequest: () => Observable<T>): Observable<T> {
    const former = this.entries.get(key);
    if (former && (former.visit ?? this.visits.count) === this.visits.count) return former.answer;
    const request = makeRequest().pipe(
      tap((answer) => {
        this.known.set(key, answer);
        entry.visit = this.visits.count;
      }),
      shareReplay(1),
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
