import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { map, take } from 'rxjs';
import { EnvironmentService } from './environment.service';

/**
 * Opens a page only if the feature `featureKey` of its route data is enabled. Otherwise redirects to `redirectPath`,
 * with the route parameter `pathParamKey` at its end. Without a `redirectPath`, the customer stays on his page.
 */
export const InvestmentFeatureGuard: CanActivateFn = ({ data, paramMap }) => {
  const router = inject(Router);
  const { featureKey, redirectPath, pathParamKey } = data as Record<string, string | undefined>;
  return inject(FeatureTogglingService)
    .isFeatureEnabled(featureKey ?? '')
    .pipe(
      take(1),
      map((isEnabled) => {
        if (isEnabled || !redirectPath) return isEnabled;
        const parameter = pathParamKey ? [paramMap.get(pathParamKey) ?? ''] : [];
        return router.createUrlTree([`/${redirectPath.replace(/^\//, '')}`, ...parameter]);
      }),
    );
};

/** Opens a page only for the roles in `allowedRoles` of its route data. */
export const InvestmentRoleGuard: CanActivateFn = ({ data }) =>
  (data['allowedRoles'] as string[]).includes(inject(EnvironmentService).role);
