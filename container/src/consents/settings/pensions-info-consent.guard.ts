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

/** Opens the page only if the consent has been given. Otherwise there is nothing to show. */
@Injectable({ providedIn: 'root' })
export class PensionsInfoConsentGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly routingFallback = inject(RoutingFallbackService);
  private readonly store = inject(Store);

  canActivate(): Observable<GuardResult> {
    return this.whenAsked().pipe(
      switchMap(() => this.store.select(getPermissionView(PermissionGroup.PENSIONSINFO))),
      first(),
      // If the consent could not be loaded, the page opens and shows the error.
      map(({ isGiven, error }) => isGiven || !!error || this.refuse()),
    );
  }

  /** The list of consents has already loaded this one, unless the app was opened at this address. */
  private whenAsked(): Observable<unknown> {
    if (this.router.navigated) return of(true);
    this.store.dispatch(GetHasPensionsInfoPermission());
    return this.store.select(isPensionsInfoPermissionLoading).pipe(
      skipWhile((isLoading) => !isLoading),
      filter((isLoading) => !isLoading),
      take(1),
    );
  }

  /** If the app was opened at this address, there is no page to stay on, so the list of consents opens. */
  private refuse(): GuardResult {
    const overview = `${this.routingFallback.fallbackBase}/settings/profile/permissions`;
    return this.router.navigated ? false : this.router.parseUrl(overview);
  }
}
