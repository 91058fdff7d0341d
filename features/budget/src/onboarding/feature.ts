/*
 * Registers the three steps as large modals. They load the same module, so the first step opened
 * brings the code of the others with it.
 */
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { BudgetRoute, modalRoute, OnboardingRoute } from '../contract';

/**
 * The path has to match the one that `OnboardingController.navigate` builds.
 */
const step = (route: OnboardingRoute, loadComponent: Parameters<typeof modalRoute>[1]) =>
  modalRoute(`${BudgetRoute.onboarding}/${route}`, loadComponent, { size: 'large' });

export const onboarding: AppPart = {
  routes: [
    step(OnboardingRoute.PART_1_AUTOMATIC_BUDGET, () => import('./parts').then((m) => m.OnboardingPart1Component)),
    step(OnboardingRoute.PART_2_ADJUST_BUDGET, () => import('./parts').then((m) => m.OnboardingPart2Component)),
    step(OnboardingRoute.PART_3_START_BUDGET, () => import('./parts').then((m) => m.OnboardingPart3Component)),
  ],
};
