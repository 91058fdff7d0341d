import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { defer, exhaustMap, filter, of, Subject, take } from 'rxjs';
import { OAuthActions } from '../../session/contract';
import { DeactivatePermissionsService } from './contract';

/** Logs the customer out when he chooses this in the menu. */
@Injectable({ providedIn: 'root' })
export class ExplicitLogoutService {
  private readonly permissions = inject(DeactivatePermissionsService, { optional: true });
  private readonly store = inject(Store);
  private readonly requests = new Subject<void>();

  constructor() {
    this.requests
      .pipe(
        // A second press is ignored while the question is open.
        exhaustMap(() => defer(() => this.permissions?.checkMarketingDeactivation() ?? of(true)).pipe(take(1))),
        filter(Boolean),
      )
      .subscribe(() => this.store.dispatch(OAuthActions.explicitLogout()));
  }

  /** Asks the customer first if he has changed consents without saving them. */
  logOut(): void {
    this.requests.next();
  }
}
