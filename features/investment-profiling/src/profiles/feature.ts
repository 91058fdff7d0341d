import type { ProfilingFeature } from '../contract';

export const profiles: ProfilingFeature = {
  routes: [
    {
      path: '',
      pathMatch: 'full',
      loadComponent: () =>
        import('./investment-profiles-overview-page.component').then((m) => m.InvestmentProfilesOverviewPageComponent),
    },
    // "details/:id" is the address of a profile's page.
  ],
};
