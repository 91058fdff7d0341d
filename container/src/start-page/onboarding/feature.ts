/*
 * Registers the onboarding with the container: two groups of login pages and a modal tour. Each is
 * loaded through a dynamic import, so its code is fetched when needed, not with this object.
 */
import type { Feature } from '../../core/contract';

export const onboarding: Feature = {
  loginPages: {
    onboarding: { loadChildren: () => import('./routes').then((m) => m.onboardingRoutes) },
    'new-user-onboarding': { loadChildren: () => import('./routes').then((m) => m.newUserOnboardingRoutes) },
  },
  modalRoutes: [
    {
      // The bank's messages and campaigns link to this address: "/tmq/for-you(modal:onboarding-tour)".
      path: 'onboarding-tour',
      outlet: 'modal',
      data: { modalConfig: { size: 'large', cssClass: 'onboarding-modal' } },
      loadComponent: () => import('./index').then((m) => m.OnboardingTourGuideComponent),
    },
  ],
};
