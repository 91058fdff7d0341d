import { inject, Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, type ParamMap, type Params, Router, type UrlTree } from '@angular/router';
import { catchError, map, type Observable, of } from 'rxjs';
import { MortgageCalculationPermissionService } from './mortgage-calculation-permission.service';

/** Where the page that asks for the consent leads on to, by what stands in its own address. */
export const scenarioAddress = (params: ParamMap) => ({
  path: ['/calculation-scenarios', params.get('calculationScenarioId') ?? ''],
  queryParams: { create: params.get('create') },
});

/** Nobody sees a calculation without his consent; with it the page that asks for it leads on. */
@Injectable({ providedIn: 'root' })
export class CalculationScenarioGuard {
  private readonly permission = inject(MortgageCalculationPermissionService);
  private readonly router = inject(Router);

  /** What leads back to the calculation. */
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

  /** Where the bank can't tell, the page that asks for the consent says so. */
  private isGiven(): Observable<boolean> {
    return this.permission.getMortgageCalculationPermission().pipe(catchError(() => of(false)));
  }
}
