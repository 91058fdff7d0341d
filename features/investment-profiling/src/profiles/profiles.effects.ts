/*
 * Turns profile actions into requests, modals and toasts. The two loading effects call the gateway
 * and answer with a success or failure action for the store. Starting a flow leads to openFlow,
 * which picks the modal and reports a failure as another action, which the toast effect here
 * shows. When the flow calls back, its data is reset and the current page is loaded again.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { isNotLoaded, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { catchError, map, of, switchMap } from 'rxjs';
import { InvestmentProfilingService } from '../api/investment-profiling.service';
import { FlowActions, type FlowNavigation, ProfileActions, PROFILING_MODALS } from '../contract';
import { namedError } from '../display/named-error';
import { ReloadService } from './reload.service';

/** Loads the overview and the details of the profiles, opens flows, and shows toasts. */
@Injectable()
export class ProfilesEffects {
  /**
   * The injected fields must stay above the effects: createEffect runs its function at once, while
   * the fields are being initialized in order.
   */
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly gateway = inject(InvestmentProfilingService);
  private readonly modals = inject(PROFILING_MODALS);
  private readonly overlays = inject(Overlays);
  private readonly reload = inject(ReloadService);
  private readonly telemetry = inject(TelemetryService);
  private readonly translate = inject(TranslateService);

  /** A new request cancels an older one, because the profiles may have changed since. */
  readonly loadInvestmentProfiles$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.loadInvestmentProfiles),
      switchMap(() =>
        this.gateway.getProfiles().pipe(
          map((overview) => ProfileActions.loadInvestmentProfilesSuccess({ overview })),
          catchError((error: unknown) => of(ProfileActions.loadInvestmentProfilesFailure({ error }))),
        ),
      ),
    ),
  );

  /**
   * switchMap drops the request for an earlier id, so a slow answer for one profile can't replace
   * the next one. The error is caught on the inner stream; caught on the outer one, the first
   * failure would end the effect.
   */
  readonly loadInvestmentProfileDetails$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.loadInvestmentProfileDetails),
      switchMap(({ id }) =>
        this.gateway.getInvestmentProfileDetails(id).pipe(
          map((profile) => ProfileActions.loadInvestmentProfileDetailsSuccess({ profile })),
          catchError((error: unknown) => of(ProfileActions.loadInvestmentProfileDetailsFailure({ error }))),
        ),
      ),
    ),
  );

  readonly startFlowModule$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.startFlowModule),
      map(({ data, investmentProfileId }) => {
        // Not awaited, so a flow that is still open doesn't hold back the next action.
        void this.openFlow(data, investmentProfileId);
        // An effect dispatches what it emits, so it has to return an action even if there is
        // nothing to report.
        return ProfileActions.noopAction();
      }),
    ),
  );

  readonly showToast$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.showToast),
      map(({ theme, translationKey }) => {
        // An action without a key shows the general error text, whatever its theme.
        this.overlays.showToast({
          message: this.translate.instant(translationKey ?? 'investmentProfiling.error.general') as string,
          durationInMs: 5000,
          messageType: theme,
        });
        return ProfileActions.noopAction();
      }),
    ),
  );

  private async openFlow(data: FlowNavigation, investmentProfileId?: string | null): Promise<void> {
    const props = {
      autoProceed: true,
      showCloseAlert: false,
      callback: () => {
        // Clears the finished flow from the store before the page is fetched again.
        this.store.dispatch(FlowActions.resetData());
        this.reload.reloadPage();
      },
    };
    try {
      // A complete module goes before a mere module id, and both go before the profile id.
      const flowModule = data.flowModule ?? data.flowModuleId;
      if (flowModule) await this.modals.showFlowModuleModal(flowModule, props);
      else if (investmentProfileId) await this.modals.showFlowInModalV2(investmentProfileId, props);
      else {
        // With neither a module nor a profile id nothing can open. This goes to telemetry, without
        // a toast.
        const message = 'The modal was asked for without an investment profile id';
        this.telemetry.trackError(namedError('Investment profile id is null', message));
        this.store.dispatch(FlowActions.setLoading({ isLoading: false }));
      }
    } catch (error) {
      this.store.dispatch(FlowActions.setLoading({ isLoading: false }));
      // Rethrown before the toast, so this kind of error shows no warning from here. The finally
      // block still runs.
      if (isNotLoaded(error)) throw error;
      this.store.dispatch(ProfileActions.showToast({ theme: 'warning' }));
    } finally {
      // Runs after success, failure and a rethrow alike, so the details page can't remain in its
      // loading state.
      this.store.dispatch(ProfileActions.isLoading({ isLoading: false }));
    }
  }
}
