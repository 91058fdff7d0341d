import type { HttpRequest } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { firstValueFrom, from, map, type Observable, of } from 'rxjs';
import { AuthSelectors, type CustomerCheck, OAuthActions } from './contract';
import { PortalSessionService } from './portal-session.service';

/** A token is its customer's own; the web bank's cookies are those of whoever has logged in there last. */
@Injectable({ providedIn: 'root' })
export class SessionCustomerCheck implements CustomerCheck {
  private readonly portalSession = inject(PortalSessionService);
  private readonly store = inject(Store);
  private readonly token = this.store.selectSignal(AuthSelectors.getToken);

  private running?: Promise<boolean>;

  isStillSame(): Promise<boolean> {
    const token = this.token();
    if (!token?.isWebPortal) return Promise.resolve(!!token);
    return (this.running ??= this.ask().finally(() => (this.running = undefined)));
  }

  /**
   * Whether a request may go out: one that changes something only for the same customer, one that reads once an answer that
   * is under way has come.
   */
  lets({ method }: HttpRequest<unknown>): Observable<boolean> {
    if (!this.token()?.isWebPortal) return of(true);
    if (method !== 'GET' && method !== 'HEAD') return from(this.isStillSame());
    return this.running ? from(this.running).pipe(map(() => true)) : of(true);
  }

  private async ask(): Promise<boolean> {
    const customer = await firstValueFrom(this.portalSession.findCustomer()).catch(() => undefined);
    if (!customer) return false;
    const isSame = customer === this.token()?.customer;
    if (!isSame) this.store.dispatch(OAuthActions.logout());
    return isSame;
  }
}
