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
  toArray,
} from 'rxjs';
import { AuthSelectors, OAuthActions } from './contract';
import { PortalSessionService } from './portal-session.service';

/** A token is its customer's own; the web bank's cookies are those of whoever has logged in there last. */
@Injectable({ providedIn: 'root' })
export class CustomerCheck {
  private readonly portalSession = inject(PortalSessionService);
  private readonly store = inject(Store);
  private readonly token = this.store.selectSignal(AuthSelectors.getToken);

  private asked?: Promise<boolean>;

  /** False when nobody can say. If it is somebody else, the session has ended by then. */
  isStillSame(): Promise<boolean> {
    const token = this.token();
    if (!token?.isWebPortal) return Promise.resolve(!!token);
    if (!this.asked) {
      this.asked = this.ask();
      // What goes out in the same moment shares the question; an older answer says nothing about a later request.
      setTimeout(() => (this.asked = undefined));
    }
    return this.asked;
  }

  /**
   * Keeps a request that goes by cookies to the same customer. One that changes something waits until the bank has named
   * him. One that reads goes out at once, and only what it brings waits.
   */
  guard<T>({ method, url }: HttpRequest<unknown>, answer: Observable<T>): Observable<T> {
    const isAllowed = defer(() => this.isStillSame()).pipe(
      map((isSame) => {
        if (!isSame) throw new HttpErrorResponse({ status: 401, url });
      }),
    );
    if (method !== 'GET' && method !== 'HEAD') return isAllowed.pipe(switchMap(() => answer));
    // A failure waits, too: "there is none" may be said of somebody else.
    return forkJoin([answer.pipe(materialize(), toArray()), isAllowed]).pipe(
      concatMap(([events]) => events),
      dematerialize(),
    );
  }

  private async ask(): Promise<boolean> {
    const customer = await firstValueFrom(this.portalSession.findCustomer()).catch(() => undefined);
    if (!customer) return false;
    const isSame = customer === this.token()?.customer;
    if (!isSame) this.store.dispatch(OAuthActions.logout());
    return isSame;
  }
}
