import { inject, Injectable } from '@angular/core';
import type { ActivatedRouteSnapshot, CanActivate, CanActivateChild, CanLoad, Route } from '@angular/router';
import { type Observable, take } from 'rxjs';
import { FeatureTogglingService } from './feature-toggling.service';

abstract class Guard {
  protected readonly toggles = inject(FeatureTogglingService);

  protected check({ data }: Pick<Route, 'data'>): Observable<boolean> {
    return this.toggles.isFeatureEnabled(data?.['requireFeature'] as string).pipe(take(1));
  }
}

/** Lets a navigation pass while the feature under the route's data `requireFeature` is on. */
@Injectable({ providedIn: 'root' })
export class FeatureToggleGuard extends Guard implements CanActivate, CanActivateChild, CanLoad {
  canActivate(route: ActivatedRouteSnapshot): Observable<boolean> {
    return this.check(route);
  }

  canActivateChild(route: ActivatedRouteSnapshot): Observable<boolean> {
    return this.check(route);
  }

  canLoad(route: Route): Observable<boolean> {
    return this.check(route);
  }
}

/** As `FeatureToggleGuard`, for activation alone. */
@Injectable({ providedIn: 'root' })
export class FeatureToggleActivateGuard extends Guard implements CanActivate {
  canActivate(route: ActivatedRouteSnapshot): Observable<boolean> {
    return this.check(route);
  }
}

/** As `FeatureToggleGuard`, for the activation of child routes alone. */
@Injectable({ providedIn: 'root' })
export class FeatureToggleChildGuard extends Guard implements CanActivateChild {
  canActivateChild(route: ActivatedRouteSnapshot): Observable<boolean> {
    return this.check(route);
  }
}

/** As `FeatureToggleGuard`, for loading alone. */
@Injectable({ providedIn: 'root' })
export class FeatureToggleLoadGuard extends Guard implements CanLoad {
  canLoad(route: Route): Observable<boolean> {
    return this.check(route);
  }
}
