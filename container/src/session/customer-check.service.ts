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

/** How long the page stays in sight while the web bank is asked whose it is. */
const GRACE_MS = 500;
/** A web bank that is busy or slow is asked again meanwhile. */
const ASK_AGAIN_MS = 2000;
/** How long an order waits for the answer; after that it isn't sent. */
const ORDER_MS = 10_000;

/** A token is its customer's own; the web bank's cookies are those of whoever has logged in there last. */
@Injectable({ providedIn: 'root' })
export class CustomerCheck {
  private readonly cover = inject(PageCover);
  private readonly document = inject(DOCUMENT);
  private readonly portalSession = inject(PortalSessionService);
  private readonly refreshToken = inject(RefreshTokenService);
  private readonly store = inject(Store);
  private readonly token = this.store.selectSignal(AuthSelectors.getToken);

  private readonly looks = new Subject<void>();
  /** Whether the page is for the web bank's customer; undefined while nobody can say. */
  private readonly isSame$ = new BehaviorSubject<boolean | undefined>(false);

  constructor() {
    this.looks
      .pipe(
        // What was asked before says nothing about who has come since.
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

  /** The web bank has just named the customer whose session begins. */
  begin(): void {
    this.isSame$.next(true);
  }

  /**
   * Call it when somebody else may have logged in to the web bank: until it has named its customer, the page is hidden, and
   * what it reads waits. If it is somebody else, the session ends. Gives whether it goes on.
   */
  look(): Observable<boolean> {
    if (!this.token()?.isWebPortal) return of(!!this.token());
    this.isSame$.next(undefined);
    this.looks.next();
    return this.found();
  }

  /**
   * Keeps a request that goes by cookies to the same customer. One that changes something waits until the bank has named
   * him, else it isn't sent. One that reads goes out at once, and only what it brings waits.
   */
  guard<T>(request: HttpRequest<unknown>, answer: Observable<T>): Observable<T> {
    if (!isRead(request))
      return this.findOut().pipe(
        timeout({ first: ORDER_MS, with: () => of(false) }),
        switchMap((isSame) => (isSame ? answer : keepBack(request))),
      );
    // A failure waits, too: "there is none" may be said of somebody else.
    return forkJoin([answer.pipe(materialize(), toArray()), defer(() => this.mayRead())]).pipe(
      concatMap(([events, isSame]) => (isSame ? events : keepBack(request))),
      dematerialize(),
    );
  }

  /** Whoever stays at the page logs in nowhere else. Another page may read for whoever has come since. */
  private mayRead(): Observable<boolean> {
    const isSame = this.isSame$.value;
    return isSame === undefined || (isSame && this.document.hasFocus()) ? this.found() : this.look();
  }

  private found(): Observable<boolean> {
    return this.isSame$.pipe(first((isSame) => isSame !== undefined));
  }

  /** Asks until there is an answer, or no session any more. */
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
    // The refresh compares the customer, too, and ends the session unless the web bank only wants it prolonged.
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

/** For a request that the session keeps back. A change fails as one that the bank has refused: nothing has happened. */
export const keepBack = (request: HttpRequest<unknown>): Observable<never> =>
  throwError(() => new HttpErrorResponse({ status: isRead(request) ? 401 : 403, url: request.url }));
