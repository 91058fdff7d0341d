import { HttpErrorResponse, type HttpRequest } from '@angular/common/http';
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import {
  BehaviorSubject,
  catchError,
  concatMap,
  defer,
  dematerialize,
  filter,
  finalize,
  first,
  forkJoin,
  map,
  materialize,
  merge,
  mergeMap,
  type Observable,
  of,
  Subject,
  switchMap,
  tap,
  throwError,
  timeout,
  timer,
  toArray,
} from 'rxjs';
import { AuthSelectors, isValidToken, OAuthActions, RefreshTokenService } from './contract';
import { PageCover } from './page-cover';
import { isSessionOver, PortalSessionService } from './portal-session.service';

/** If the web bank needs longer than this to name its customer, the page is hidden. */
const GRACE_MS = 500;
/** If the web bank hasn't answered after this time, it is asked again. */
const ASK_AGAIN_MS = 2000;
/** How long an order waits for the answer. After that it isn't sent. */
const ORDER_MS = 10_000;

/**
 * Checks that the web bank's cookies still belong to this page's customer: another customer may have logged in to the
 * web bank in the same browser. Sessions with a token need no check.
 */
@Injectable({ providedIn: 'root' })
export class CustomerCheck {
  private readonly cover = inject(PageCover);
  private readonly document = inject(DOCUMENT);
  private readonly portalSession = inject(PortalSessionService);
  private readonly refreshToken = inject(RefreshTokenService);
  private readonly store = inject(Store);
  private readonly token = this.store.selectSignal(AuthSelectors.getToken);

  private readonly checks$ = new Subject<void>();
  /**
   * Whether the customer logged in to the web bank is still this page's customer; undefined while that is being
   * checked.
   */
  private readonly isSame$ = new BehaviorSubject<boolean | undefined>(false);

  constructor() {
    this.checks$
      .pipe(
        // A new check cancels the previous one, because the customer may have changed since.
        switchMap(() => {
          const hiding = setTimeout(() => this.cover.show(), GRACE_MS);
          return this.findOut().pipe(finalize(() => clearTimeout(hiding)));
        }),
      )
      .subscribe((isSame) => {
        this.isSame$.next(isSame);
        if (isSame) this.cover.hide();
      });
  }

  /** Call it when a session has just been created from the web bank's session: its customer is known. */
  begin(): void {
    this.isSame$.next(true);
  }

  /**
   * Call it when another customer may have logged in to the web bank. During the check the page is hidden, and answers
   * to its requests are held back. If the customer has changed, the session ends. Emits whether the session continues.
   */
  checkCustomer(): Observable<boolean> {
    if (!this.token()?.isWebPortal) return of(!!this.token());
    this.isSame$.next(undefined);
    this.checks$.next();
    return this.found();
  }

  /**
   * Makes sure that a request with the web bank's cookies is about this customer. A request that changes something is
   * sent only after the check. A request that reads is sent at once, but its answer is held back until the check is
   * done.
   */
  guard<T>(request: HttpRequest<unknown>, answer: Observable<T>): Observable<T> {
    if (!isRead(request))
      return this.findOut().pipe(
        timeout({ first: ORDER_MS, with: () => of(false) }),
        switchMap((isSame) => (isSame ? answer : keepBack(request))),
      );
    // Errors are held back, too: "not found" may be about another customer's data.
    return forkJoin([answer.pipe(materialize(), toArray()), defer(() => this.mayRead())]).pipe(
      concatMap(([events, isSame]) => (isSame ? events : keepBack(request))),
      dematerialize(),
    );
  }

  /**
   * While the page has the focus, the customer can't log in elsewhere, so the last check is still valid. Otherwise
   * checks again.
   */
  private mayRead(): Observable<boolean> {
    const isSame = this.isSame$.value;
    return isSame === undefined || (isSame && this.document.hasFocus()) ? this.found() : this.checkCustomer();
  }

  private found(): Observable<boolean> {
    return this.isSame$.pipe(first((isSame) => isSame !== undefined));
  }

  /** Repeats the check until there is an answer, or until the session has ended. */
  private findOut(): Observable<boolean> {
    const isOver$ = this.store.select(AuthSelectors.getToken).pipe(filter((token) => !token));
    return merge(timer(0, ASK_AGAIN_MS), isOver$).pipe(
      mergeMap(() => this.ask()),
      first((isSame) => isSame !== undefined),
    );
  }

  private ask(): Observable<boolean | undefined> {
    const token = this.token();
    if (!token) return of(false);
    // The web bank's session may only need to be prolonged. The refresh does that and compares the customer. If it
    // can't, it ends the session.
    const isRefreshed$ = defer(() => this.refreshToken.refreshTokenBeforeCall()).pipe(map(() => true));
    const isSame$ = this.portalSession.findCustomer().pipe(
      map((customer) => customer === token.customer),
      catchError((error: unknown) => (isSessionOver(error) ? isRefreshed$ : throwError(() => error))),
    );
    return (isValidToken(token) ? isSame$ : isRefreshed$).pipe(
      tap((isSame) => {
        if (isSame) return;
        this.isSame$.next(false);
        this.store.dispatch(OAuthActions.logout());
      }),
      catchError(() => of(undefined)),
    );
  }
}

const isRead = ({ method }: HttpRequest<unknown>) => method === 'GET' || method === 'HEAD';

/**
 * The error for a request that the session holds back. A change gets status 403, as if the bank had refused it: nothing
 * has happened.
 */
export const keepBack = (request: HttpRequest<unknown>): Observable<never> =>
  throwError(() => new HttpErrorResponse({ status: isRead(request) ? 401 : 403, url: request.url }));
