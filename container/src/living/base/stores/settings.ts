/*
 * Loads the settings into the store and offers single settings as streams. The facade dispatches a
 * fetch only when it is needed, the effect calls the service, and the reducer stores the settings
 * or the error. A failed fetch keeps settings that were already there.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { createReducer, on, Store } from '@ngrx/store';
import { catchError, filter, map, of, switchMap, take } from 'rxjs';
import {
  failedBehaviours,
  fetchLivingSettings,
  fetchLivingSettingsError,
  fetchLivingSettingsSuccess,
  type LivingSettingsState,
  loadedBehaviours,
  loadingBehaviours,
  selectLivingSettings,
} from '../contract';
import { LivingSettingsService } from '../requests/clients';

export const livingSettingsReducer = createReducer<LivingSettingsState>(
  { behaviours: loadedBehaviours() },
  on(fetchLivingSettings, (state) => ({ ...state, behaviours: loadingBehaviours() })),
  on(fetchLivingSettingsSuccess, (_, { settings }) => ({ settings, behaviours: loadedBehaviours() })),
  on(fetchLivingSettingsError, (state, { error }) => ({ ...state, behaviours: failedBehaviours(error) })),
);

@Injectable()
export class LivingSettingsEffects {
  private readonly actions$ = inject(Actions);
  private readonly service = inject(LivingSettingsService);

  readonly fetch$ = createEffect(() =>
    this.actions$.pipe(
      ofType(fetchLivingSettings),
      switchMap(() =>
        this.service.getSettings().pipe(
          map((settings) => fetchLivingSettingsSuccess({ settings })),
          catchError((error: unknown) => of(fetchLivingSettingsError({ error }))),
        ),
      ),
    ),
  );
}

@Injectable({ providedIn: 'root' })
export class LivingSettingsFacade {
  private readonly store = inject(Store);
  /**
   * Undefined until the first successful fetch, so the streams built on it must cope with missing
   * settings.
   */
  private readonly settings$ = this.store.select(selectLivingSettings).pipe(map((state) => state?.settings));

  readonly livingSitePromotionCard$ = this.settings$.pipe(map((settings) => settings?.livingSitePromotionCard));
  /** Without this setting there is no minimum. */
  readonly additionalLoanMinimumAmount$ = this.settings$.pipe(
    map((settings) => settings?.additionalLoanMinimumAmount ?? Number.MIN_SAFE_INTEGER),
  );

  /**
   * Loads the settings unless they are loaded. If a request is pending, waits for it and tries again only if it fails.
   */
  loadSettings(): void {
    // The order of the steps matters. The first filter waits out a pending request, take(1)
    // settles on the first state after it, and the last filter stops if that state has settings.
    // With take(1) first, a call during loading would end without a second try. Without take(1),
    // each failed fetch would start the next one, endlessly.
    this.store
      .select(selectLivingSettings)
      .pipe(
        filter((state) => !state?.behaviours.loading),
        take(1),
        filter((state) => !state?.settings),
      )
      .subscribe(() => this.store.dispatch(fetchLivingSettings()));
  }
}
