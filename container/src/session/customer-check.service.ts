import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { AuthSelectors, type CustomerCheck, OAuthActions } from './contract';
import { PortalSessionService } from './portal-session.service';

/** A token is its customer's own; the web bank's cookies are those of whoever has logged in there last. */
@Injectable({ providedIn: 'root' })
export class SessionCustomerCheck implements CustomerCheck {
  private readonly portalSession = inject(PortalSessionService);
  private readonly store = inject(Store);
  private readonly token = this.store.selectSignal(AuthSelectors.getToken);

  /** What requests wait for, so that they bring nothing of another customer. */
  running?: Promise<boolean>;

  isStillSame(): Promise<boolean> {
    const token = this.token();
    if (!token?.isWebPortal) return Promise.resolve(!!token);
    return (this.running ??= this.ask().finally(() => (this.running = undefined)));
  }

  private async ask(): Promise<boolean> {
    const customer = await firstValueFrom(this.portalSession.findCustomer()).catch(() => undefined);
    if (!customer) return false;
    const isSame = customer === this.token()?.customer;
    if (!isSame) this.store.dispatch(OAuthActions.logout());
    return isSame;
  }
}
