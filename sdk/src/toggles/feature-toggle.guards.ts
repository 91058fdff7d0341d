/*
 * Decides whether the router may enter or load a route, depending on the feature named in the
 * route's data. The guard methods hand their route to check, which asks the toggle service for one
 * answer. FeatureToggleGuard puts a test for the name in front of this, while the other guards
 * pass a missing name on.
 */
import { inject, Injectable } from '@angular/core';
import type { ActivatedRouteSnapshot, CanActivate, CanActivateChild, CanLoad, Route } from '@angular/router';
import { type Observable, of, take } from 'rxjs';
import { CONSOLE_TOKEN } from '../tokens';
import { FeatureTogglingService } from './feature-toggling.service';

abstract class Guard {
  protected readonly toggles = inject(FeatureTogglingService);

  protected check({ data }: Pick<Route, 'data'>): Observable<boolean> {
    // The service emits again after every change of the toggles, so take(1) limits a check to one
    // answer and ends the subscription. Without data the key is undefined despite the cast, and
    // the toggle source decides.
    return this.toggles.isFeatureEnabled(data?.['requireFeature'] as string).pipe(take(1));
  }
}

/** Allows a navigation only if the feature in the route's data `requireFeature` is on. */
@Injectable({ providedIn: 'root' })
export class FeatureToggleGuard extends Guard implements CanActivate, CanActivateChild, CanLoad {
  private readonly console = inject(CONSOLE_TOKEN);

  canActivate(route: ActivatedRouteSnapshot): Observable<boolean> {
    return this.check(route);
  }

  canActivateChild(route: ActivatedRouteSnapshot): Observable<boolean> {
    return this.check(route);
  }

  canLoad(route: Route): Observable<boolean> {
    return this.check(route);
  }

  /**
   * The three methods of this class call check through this, so the override covers them all. A
   * missing name ends here with false, and the toggle service isn't asked.
   */
  protected override check(route: Pick<Route, 'data'>): Observable<boolean> {
    if (route.data?.['requireFeature']) return super.check(route);
    this.console.error('FeatureToggleGuard requires a requireFeature property in the data object of the route config');
    return of(false);
  }
}

/** Like `FeatureToggleGuard`, but only for `canActivate`. */
@Injectable({ providedIn: 'root' })
export class FeatureToggleActivateGuard extends Guard implements CanActivate {
  canActivate(route: ActivatedRouteSnapshot): Observable<boolean> {
    return this.check(route);
  }
}

/** Like `FeatureToggleGuard`, but only for `canActivateChild`. */
@Injectable({ providedIn: 'root' })
export class FeatureToggleChildGuard extends Guard implements CanActivateChild {
  canActivateChild(route: ActivatedRouteSnapshot): Observable<boolean> {
    return this.check(route);
  }
}

/** Like `FeatureToggleGuard`, but only for `canLoad`. */
@Injectable({ providedIn: 'root' })
export class FeatureToggleLoadGuard extends Guard implements CanLoad {
  canLoad(route: Route): Observable<boolean> {
    return this.check(route);
  }
}
