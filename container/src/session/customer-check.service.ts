import { HttpErrorResponse, type HttpRequest } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import {
  concatMap,
  defer,
  dematerialize,
  firstValueFrom,
  forkJoin,
  map,
  materialize,
  type Observable,
  of,
  switchMap,
  toArray,
} from 'rxjs';
import { AuthSelectors, OAuthActions } from './contract';
import { isSessionOver, PortalSessionService } from './portal-session.service';

/**
 * For how long a page may read without asking again. Whoever logs in to the web bank looks elsewhere meanwhile, and the
 * question is asked when he comes back.
 */
const SURE_FOR_MS = 5000;

/** A token is its customer's own; the web bank's cookies are those of whoever has logged in there last. */
@Injectable({ providedIn: 'root' })
export class CustomerCheck {
  private readonly portalSession = inject(PortalSessionService);
  private readonly store = inject(Store);
  private readonly token = this.store.selectSignal(AuthSelectors.getToken);

  /** The latest question, until its answer has come. */
  private asked?: Promise<boolean | undefined>;
  private sureUntil = 0;

  /**
   * Undefined when nobody can say. If it is somebody else, the session has ended by then. Always asks anew: a slow answer to
   * an earlier question says nothing about who has come since.
   */
  isStillSame(): Promise<boolean | undefined> {
    const token = this.token();
    if (!token?.isWebPortal) return Promise.resolve(!!token);
    const asked = this.ask().finally(() => {
      if (this.asked === asked) this.asked = undefined;
    });
    return (this.asked = asked);
  }

  /**
   * Keeps a request that goes by cookies to the same customer. One that changes something waits until the bank has named
   * him, and is refused when it can't. One that reads goes out at once, and only what it brings waits.
   */
  guard<T>({ method, url }: HttpRequest<unknown>, answer: Observable<T>): Observable<T> {
    const isRead = method === 'GET' || method === 'HEAD';
    const isAllowed = defer(() => (isRead ? this.isSure() : this.isStillSame())).pipe(
      map((isSame) => {
        if (isSame === false) throw new HttpErrorResponse({ status: 401, url });
        if (!isSame && !isRead) throw new HttpErrorResponse({ status: 403, url });
      }),
    );
    if (!isRead) return isAllowed.pipe(switchMap(() => answer));
    // A failure waits, too: "there is none" may be said of somebody else.
    return forkJoin([answer.pipe(materialize(), toArray()), isAllowed]).pipe(
      concatMap(([events]) => events),
      dematerialize(),
    );
  }

  private isSure(): Promise<boolean | undefined> | Observable<true> {
    return this.asked ?? (performance.now() < this.sureUntil ? of(true as const) : this.isStillSame());
  }

  private async ask(): Promise<boolean | undefined> {
    const customer = await firstValueFrom(this.portalSession.findCustomer()).catch((error: unknown) => {
      // The refresh ends the session here, too, unless the web bank only wants it prolonged.
      if (isSessionOver(error)) this.store.dispatch(OAuthActions.beginTokenRefresh());
    });
    if (!customer) return undefined;
    const isSame = customer === this.token()?.customer;
    if (isSame) this.sureUntil = performance.now() + SURE_FOR_MS;
    else this.store.dispatch(OAuthActions.logout());
    return isSame;
  }
}
