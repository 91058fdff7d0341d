/*
 * Describes the profiles part to the app: its routes, store slices, effects and the handler for
 * user actions. The code of each page is imported only when its route is opened. `useExisting`
 * makes the handler token and `UserActionService` share one instance.
 */
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { CONTEXT_SLICE, USER_ACTION_HANDLER } from '../contract';
import { ProfilesEffects } from './profiles.effects';
import { contextReducer, DETAILS_SLICE, detailsReducer, OVERVIEW_SLICE, overviewReducer } from './profiles.state';
import { RiskProfilingEffects } from './risk-profiling.effects';
import { UserActionService } from './user-action.service';

export const profiles: AppPart = {
  routes: [
    {
      path: '',
      pathMatch: 'full',
      loadComponent: () =>
        import('./overview/investment-profiles-overview-page.component').then(
          (m) => m.InvestmentProfilesOverviewPageComponent,
        ),
    },
    {
      path: 'details/:id',
      // The parameter has to be called `id`, because the details page reads it from the route by
      // that name.
      loadComponent: () =>
        import('./details/investment-profile-details-page.component').then(
          (m) => m.InvestmentProfileDetailsPageComponent,
        ),
    },
  ],
  slices: { [CONTEXT_SLICE]: contextReducer, [OVERVIEW_SLICE]: overviewReducer, [DETAILS_SLICE]: detailsReducer },
  effects: [ProfilesEffects, RiskProfilingEffects],
  providers: [{ provide: USER_ACTION_HANDLER, useExisting: UserActionService }],
};
