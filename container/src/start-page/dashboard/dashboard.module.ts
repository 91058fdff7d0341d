/*
 * Provides the dashboard's state and effects and, when the module is constructed, registers the
 * API through which other applications report a card's availability. A call only dispatches an
 * action. The effect then asks the gateway if the value differs from the stored one, and the
 * config in the answer replaces the stored cards.
 */
import { inject, Injectable, NgModule } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideState, Store } from '@ngrx/store';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { DASHBOARD_API, type DashboardApi } from '@tx-q7700/corvelle-sdk/host-apis';
import { DashboardActions, dashboardKey } from '../contract';
import { DashboardEffects } from './dashboard.effects';
import { dashboardReducer } from './dashboard.reducer';

/** Lets feature applications say whether their card has anything to show. */
@Injectable()
export class DashboardApiService implements DashboardApi {
  private readonly store = inject(Store);

  /**
   * As an arrow function, it keeps its this even if a caller passes it on without the service.
   */
  readonly updateCardAvailability: DashboardApi['updateCardAvailability'] = (cardType, available) =>
    this.store.dispatch(DashboardActions.updateAvailability({ cardType, available }));
}

@NgModule({
  providers: [provideState(dashboardKey, dashboardReducer), provideEffects(DashboardEffects), DashboardApiService],
})
export class DashboardModule {
  constructor() {
    inject(ApiRegistrationService).registerApi(DASHBOARD_API, inject(DashboardApiService));
  }
}
