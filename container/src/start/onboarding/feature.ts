/*
 * Maps two login pages to their routes, which are loaded lazily from one module.
 */
import type { Feature } from '../../core/contract';

export const onboarding: Feature = {
  loginPages: {
    onboarding: { loadChildren: () => import('./routes').then((m) => m.onboardingRoutes) },
    'new-user-onboarding': { loadChildren: () => import('./routes').then((m) => m.newUserOnboardingRoutes) },
  },
};
