import { inject, Injectable } from '@angular/core';
import { type CanActivate, type GuardResult, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { first, map, type Observable } from 'rxjs';
import { RoutingFallbackService } from '../../core';
import { getHasPensionsInfoPermission } from '../contract';

/** There is nothing to show of a consent that is not given. */
@Injectable({ providedIn: 'root' })
export class PensionsInfoConsentGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly routingFallback = inject(RoutingFallbackService);
  private readonly store = inject(Store);

  canActivate(): Observable<GuardResult> {
    return this.store.select(getHasPensionsInfoPermission).pipe(
      first(),
      map((isGiven) => isGiven || this.stay()),
    );
  }

  /** Whoever opens the app by this address has no page yet on which to stay. */
  private stay(): GuardResult {
    const overview = `${this.routingFallback.fallbackBase}/settings/profile/permissions`;
    return this.router.navigated ? false : this.router.parseUrl(overview);
  }
}
