import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { defer, exhaustMap, filter, of, Subject, take } from 'rxjs';
import { OAuthActions } from '../../session/contract';
import { DeactivatePermissionsService } from './contract';

/** The log-out by the menu. */
@Injectable({ providedIn: 'root' })
export class ExplicitLogoutService {
  private readonly permissions = inject(DeactivatePermissionsService, { optional: true });
  private readonly store = inject(Store);
  private readonly requests = new Subject<void>();

  constructor() {
    this.requests
      .pipe(
        // A second press while the question is open asks nothing.
        exhaustMap(() => defer(() => this.permissions?.checkMarketingDeactivation() ?? of(true)).pipe(take(1))),
        filter(Boolean),
      )
      .subscribe(() => this.store.dispatch(OAuthActions.explicitLogout()));
  }

  /** The customer is first asked about consents that he has changed and not saved. */
  logOut(): void {
    this.requests.next();
  }
}
