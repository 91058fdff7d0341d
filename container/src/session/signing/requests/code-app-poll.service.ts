import { HttpClient, type HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  catchError,
  defer,
  EMPTY,
  ignoreElements,
  type Observable,
  of,
  repeat,
  switchMap,
  take,
  takeUntil,
  timer,
} from 'rxjs';
import type { SignOTPAppRecord } from '../contract';

type ApprovalAnswer = SignOTPAppRecord['payload'] & { readonly status: string };
type ApprovalResult = { type: 'response'; response: ApprovalAnswer } | { type: 'expired' };

const PAUSE_AFTER_FAILURE_MS = 1000;
const LIMIT_MS = 300_000;

/**
 * Waits until the customer has approved in the code app. The signing service answers each request only when there is
 * news.
 */
@Injectable({ providedIn: 'root' })
export class CodeAppPollService {
  /** The web view's own client, because it sends the session cookie that `SignCookieService` has set. */
  private readonly http = inject(HttpClient);

  /** Completes without a value if nothing happens within five minutes. */
  pollAppResponse(address: string, ticket: string): Observable<ApprovalResult> {
    return defer(() => this.ask(address, ticket)).pipe(repeat(), take(1), takeUntil(timer(LIMIT_MS)));
  }

  private ask(address: string, ticket: string): Observable<ApprovalResult> {
    return this.http.post<ApprovalAnswer>(address, { ticket }, { withCredentials: true }).pipe(
      switchMap((response): Observable<ApprovalResult> => {
        if (response.status === 'expired') return of({ type: 'expired' });
        return response.status === 'OK' ? of({ type: 'response', response }) : EMPTY;
      }),
      catchError(({ status }: HttpErrorResponse) =>
        status === 404 ? of({ type: 'expired' as const }) : timer(PAUSE_AFTER_FAILURE_MS).pipe(ignoreElements()),
      ),
    );
  }
}
