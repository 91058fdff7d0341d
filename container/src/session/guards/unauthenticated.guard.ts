import { inject, Injectable } from '@angular/core';
import { type CanActivate, type GuardResult, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { map, type Observable, take } from 'rxjs';
import { AuthSelectors } from '../contract';

/** Keeps customers with a session away from the login pages. */
@Injectable({ providedIn: 'root' })
export class UnauthenticatedGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly store = inject(Store);

  canActivate(): Observable<GuardResult> {
    return this.store.select(AuthSelectors.getIsAuthenticated).pipe(
      take(1),
      map((isAuthenticated) => {
        if (!isAuthenticated) return true;
        // The customer stays on his page. When the app starts, there is no page yet.
        return this.router.lastSuccessfulNavigation() ? false : this.router.parseUrl('/tmq');
      }),
    );
  }
}
