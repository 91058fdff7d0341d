/*
 * Maps the addresses of the feature to pages that are loaded on demand, each behind a guard. The
 * guards are thin functions that get the guard service from the injector and leave the decision to
 * it.
 */
import { inject } from '@angular/core';
import type { CanActivateFn, Route, Routes } from '@angular/router';
import { CalculationScenarioGuard } from './entry/calculation-scenario.guard';

const canActivateCalculationScenario: CanActivateFn = (route) =>
  inject(CalculationScenarioGuard).canActivateCalculationScenario(route);
const canActivateMissingConsent: CanActivateFn = (route) =>
  inject(CalculationScenarioGuard).canActivateMissingConsent(route);
/**
 * Shared, so that the addresses with and without an id have the same guard and page.
 */
const scenarioPage: Pick<Route, 'canActivate' | 'loadComponent'> = {
  canActivate: [canActivateCalculationScenario],
  loadComponent: () => import('./scenario/calculation-scenario.component').then((m) => m.CalculationScenarioComponent),
};

/**
 * The first match wins, so the wildcard has to stay last.
 */
export const routes: Routes = [
  { path: 'calculation-scenarios/:calculationScenarioId', ...scenarioPage },
  { path: 'calculation-scenarios', ...scenarioPage },
  {
    path: 'missing-consent',
    canActivate: [canActivateMissingConsent],
    loadComponent: () => import('./entry/missing-consent.component').then((m) => m.MissingConsentComponent),
  },
  // Not an empty path: "back" would then lead to an address without a calculation.
  { path: '**', redirectTo: 'calculation-scenarios' },
];
