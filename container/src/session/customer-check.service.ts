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
  switchMap,
  timer,
  toArray,
} from 'rxjs';
import { AuthSelectors, OAuthActions } from './contract';
import { PortalSessionService } from './portal-session.service';

/** How long a question waits for more requests that it may serve. */
const GATHER_MS = 50;

/** A token is its customer's own; the web bank's cookies are those of whoever has logged in there last. */
@Injectable({ providedIn: 'root' })
export class CustomerCheck {
  private readonly portalSession = inject(PortalSessionService);
  private readonly store = inject(Store);
  private readonly token = this.store.selectSignal(AuthSelectors.getToken);

  private next?: Promise<boolean | undefined>;

  /** Undefined when nobody can say. If it is somebody else, the session has ended by then. */
  isStillSame(): Promise<boolean | undefined> {
    const token = this.token();
    if (!token?.isWebPortal) return Promise.resolve(!!token);
    // One question serves all requests that went out before it; about a later one its answer says nothing.
    return (this.next ??= firstValueFrom(timer(GATHER_MS)).then(() => {
      this.next = undefined;
      return this.ask();
    }));
  }

  /**
   * Keeps a request that goes by cookies to the same customer. One that changes something waits until the bank has named
   * him, and is refused when it can't. One that reads goes out at once, and only what it brings waits.
   */
  guard<T>({ method, url }: HttpRequest<unknown>, answer: Observable<T>): Observable<T> {
    const isRead = method === 'GET' || method === 'HEAD';
    const isAllowed = defer(() => this.isStillSame()).pipe(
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

  private async ask(): Promise<boolean | undefined> {
    const customer = await firstValueFrom(this.portalSession.findCustomer()).catch(() => undefined);
    if (!customer) return undefined;
    const isSame = customer === this.token()?.customer;
    if (!isSame) this.store.dispatch(OAuthActions.logout());
    return isSame;
  }
}
