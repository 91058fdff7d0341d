import { inject, Injectable } from '@angular/core';
import { type CanActivate, type GuardResult, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { filter, first, map, type Observable, of, skipWhile, switchMap, take } from 'rxjs';
import { RoutingFallbackService } from '../../core';
import {
  GetHasPensionsInfoPermission,
  getPermissionView,
  isPensionsInfoPermissionLoading,
  PermissionGroup,
} from '../contract';

/** There is nothing to show of a consent that is not given. */
@Injectable({ providedIn: 'root' })
export class PensionsInfoConsentGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly routingFallback = inject(RoutingFallbackService);
  private readonly store = inject(Store);

  canActivate(): Observable<GuardResult> {
    return this.whenAsked().pipe(
      switchMap(() => this.store.select(getPermissionView(PermissionGroup.PENSIONSINFO))),
      first(),
      // One that could not be read may be given: the page says so.
      map(({ isGiven, error }) => isGiven || !!error || this.stay()),
    );
  }

  /** The list of consents has asked the bank, unless the app opens by this address. */
  private whenAsked(): Observable<unknown> {
    if (this.router.navigated) return of(true);
    this.store.dispatch(GetHasPensionsInfoPermission());
    return this.store.select(isPensionsInfoPermissionLoading).pipe(
      skipWhile((isLoading) => !isLoading),
      filter((isLoading) => !isLoading),
      take(1),
    );
  }

  /** Whoever opens the app by this address has no page yet on which to stay. */
  private stay(): GuardResult {
    const overview = `${this.routingFallback.fallbackBase}/settings/profile/permissions`;
    return this.router.navigated ? false : this.router.parseUrl(overview);
  }
}
