import { inject, Injectable } from '@angular/core';
import type { ActivatedRouteSnapshot, CanActivate, CanActivateChild, CanLoad, Route } from '@angular/router';
import { map, type Observable, take } from 'rxjs';
import { OpsTogglingService } from './ops-toggling.service';

/** Shows the notice for the key in the route's data `opsToggle`. Stops the navigation if the feature is closed. */
@Injectable({ providedIn: 'root' })
export class OpsToggleGuard implements CanActivate, CanActivateChild, CanLoad {
  private readonly toggles = inject(OpsTogglingService);

  canActivate(route: ActivatedRouteSnapshot): Observable<boolean> {
    return this.checkRoute(route);
  }

  canActivateChild(route: ActivatedRouteSnapshot): Observable<boolean> {
    return this.checkRoute(route);
  }

  canLoad(route: Route): Observable<boolean> {
    return this.checkRoute(route);
  }

  /** Emits whether the navigation is allowed. */
  checkRoute({ data }: Pick<Route, 'data'>): Observable<boolean> {
    const featureKey = data?.['opsToggle'] as string;
    const blockingModalDismissible = (data?.['blockingModalDismissible'] as boolean | undefined) ?? true;
    return this.toggles.checkWithModal({ featureKey, blockingModalDismissible }).pipe(
      take(1),
      map(({ blocking }) => !blocking),
    );
  }
}
