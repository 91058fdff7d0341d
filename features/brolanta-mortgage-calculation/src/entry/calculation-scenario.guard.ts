import { inject, Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, type ParamMap, type Params, Router, type UrlTree } from '@angular/router';
import { catchError, map, type Observable, of } from 'rxjs';
import { MortgageCalculationPermissionService } from './mortgage-calculation-permission.service';

/** The address of the calculation that the customer wanted to open, from the query parameters of `/missing-consent`. */
export const scenarioAddress = (params: ParamMap) => ({
  path: ['/calculation-scenarios', params.get('calculationScenarioId') ?? ''],
  queryParams: { create: params.get('create') },
});

/**
 * Opens a calculation only if the customer has consented. Otherwise redirects to `/missing-consent`, which asks for the
 * consent and then opens the calculation.
 */
@Injectable({ providedIn: 'root' })
export class CalculationScenarioGuard {
  private readonly permission = inject(MortgageCalculationPermissionService);
  private readonly router = inject(Router);

  /** Returns the query parameters for `scenarioAddress`. */
  static getRedirectParams({ paramMap, queryParamMap }: ActivatedRouteSnapshot): Params {
    const calculationScenarioId = paramMap.get('calculationScenarioId');
    if (calculationScenarioId) return { calculationScenarioId };
    const create = queryParamMap.get('create');
    return create ? { create } : {};
  }

  canActivateCalculationScenario(route: ActivatedRouteSnapshot): Observable<boolean | UrlTree> {
    const queryParams = CalculationScenarioGuard.getRedirectParams(route);
    return this.isGiven().pipe(
      map((isGiven) => isGiven || this.router.createUrlTree(['/missing-consent'], { queryParams })),
    );
  }

  canActivateMissingConsent({ queryParamMap }: ActivatedRouteSnapshot): Observable<boolean | UrlTree> {
    const { path, queryParams } = scenarioAddress(queryParamMap);
    return this.isGiven().pipe(map((isGiven) => !isGiven || this.router.createUrlTree(path, { queryParams })));
  }

  /** If the bank doesn't answer, `/missing-consent` shows the failure. */
  private isGiven(): Observable<boolean> {
    return this.permission.getMortgageCalculationPermission().pipe(catchError(() => of(false)));
  }
}
