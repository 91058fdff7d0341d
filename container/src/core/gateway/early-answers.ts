import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { asapScheduler, catchError, defer, type Observable, observeOn, ReplaySubject, throwError } from 'rxjs';
import { KEPT_MS } from '../../boot/prefetch';

/**
 * Sends requests before the pages that need their answers are open. Each answer is used once, by the next call of the
 * same request.
 */
@Injectable({ providedIn: 'root' })
export class EarlyAnswers {
  private readonly answers = new Map<string, { answer$: Observable<unknown>; askedAt: number }>();
  private isAskingEarly = false;

  constructor() {
    const window = inject(WINDOW_TOKEN);
    // After a press, such as an order, the bank may answer differently.
    window.addEventListener('click', () => this.answers.clear(), true);
    // While the window was in the background, another customer may have logged in.
    window.addEventListener('focus', () => this.answers.clear());
  }

  /** Sends these requests now. They must only read, and use `reuse`. */
  ask(...requests: readonly Observable<unknown>[]): void {
    this.isAskingEarly = true;
    for (const request of requests) request.subscribe({ error: () => undefined }); // the page handles the failure
    this.isAskingEarly = false;
  }

  /** Keeps an answer that is already there for the next call of `reuse` with this name. */
  keep(name: string, answer$: Observable<unknown>): void {
    this.answers.set(name, { answer$, askedAt: Date.now() });
  }

  /** Emits the early answer if there is one, else sends the request. */
  reuse<T>(name: string, request$: Observable<T>): Observable<T> {
    return defer(() => {
      if (this.isAskingEarly) {
        const answer$ = new ReplaySubject<T>();
        request$.subscribe(answer$);
        this.keep(name, answer$);
        return answer$;
      }
      const early = this.answers.get(name);
      this.answers.delete(name);
      if (!early || Date.now() - early.askedAt > KEPT_MS) return request$;
      return (early.answer$ as Observable<T>).pipe(
        observeOn(asapScheduler), // callers expect no answer before the call has returned
        catchError((error: unknown) => (isLost(error) ? request$ : throwError(() => error))),
      );
    });
  }
}

/** After a timeout, which takes two minutes, the page shows the failure instead of waiting for another one. */
const isLost = (failure: unknown) =>
  failure instanceof HttpErrorResponse &&
  failure.status === 0 &&
  (failure.error as Partial<Error> | null)?.name !== 'TimeoutError';
