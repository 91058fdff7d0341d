import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { map, take } from 'rxjs';
import { EnvironmentService } from './environment.service';

/**
 * Opens a page while the feature toggle `featureKey` of its route's data is on. Otherwise the customer gets to
 * `redirectPath`, behind which stands the route's parameter `pathParamKey`; without a path he stays where he is.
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

/** Opens a page for the roles in `allowedRoles` of its route's data. */
export const InvestmentRoleGuard: CanActivateFn = ({ data }) =>
  (data['allowedRoles'] as string[]).includes(inject(EnvironmentService).role);
