/*
 * Loads the language and the start page on request and passes them to the store. The settings
 * document supplies only the id of the start page; the language comes from its own service, and a
 * notice can replace the page. The result travels in settingsLoaded, which can also make the
 * window reload.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { OpsTogglingService, OPTIONAL_ANSWER_MS, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { catchError, combineLatest, filter, map, type Observable, of, switchMap, take, tap, timeout } from 'rxjs';
import { ContainerTelemetryStrategy } from '../telemetry/contract';
import { type FrontpageDefinition, GetLanguage, GetLanguageSuccess, getUserSettings, settingsLoaded } from './contract';
import { FrontpageService } from './frontpage.service';
import { LanguageService } from './language.service';
import { UserSettingsService } from './user-settings.service';

@Injectable()
export class UserSettingsEffects {
  private readonly actions$ = inject(Actions);
  private readonly frontpages = inject(FrontpageService);
  private readonly languages = inject(LanguageService);
  private readonly notices = inject(OpsTogglingService);
  private readonly settings = inject(UserSettingsService);
  private readonly telemetry = inject(ContainerTelemetryStrategy);
  private readonly window = inject(WINDOW_TOKEN);

  /**
   * A newer GetLanguage cancels the lookup before it, so the last one decides.
   */
  readonly getLanguage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GetLanguage),
      switchMap(() => this.languages.getSelectedLanguageOrDefault()),
      map((language) => GetLanguageSuccess({ language })),
    ),
  );

  /** If the settings can't be loaded, the customer gets the default start page. */
  readonly getUserSettings$ = createEffect(() =>
    this.actions$.pipe(
      ofType(getUserSettings),
      switchMap(({ windowReload }) =>
        this.settings.getSettings().pipe(
          // The app opens only after this request.
          timeout(OPTIONAL_ANSWER_MS),
          map((document) => ({ id: document?.general?.frontpage, windowReload })),
          catchError((error: unknown) => {
            // The error ends here, inside the switchMap, so the effect still answers the next
            // getUserSettings.
            this.telemetry.trackError(error);
            // Without an id, the default start page is chosen. The wish to reload is dropped, so a
            // failed request never reloads the window.
            return of({ id: undefined, windowReload: false });
          }),
        ),
      ),
      switchMap(({ id, windowReload }) =>
        combineLatest({
          frontpage: this.frontpages.getSelectedFrontpageById(id).pipe(switchMap((page) => this.whileOpen(page))),
          language: this.languages.getSelectedLanguageOrDefault(),
          windowReload: of(windowReload),
        }),
      ),
      map((payload) => settingsLoaded({ payload })),
    ),
  );

  /** If the bank has closed the customer's start page, the overview opens instead. */
  private whileOpen(frontpage: FrontpageDefinition): Observable<FrontpageDefinition> {
    // Only the first notice counts. Without take(1), each later notice would make combineLatest
    // emit again, and with windowReload set, each settingsLoaded would reload the window. No
    // notice, or one that doesn't block, keeps the page.
    return this.notices.getOpsToggle(frontpage.feature).pipe(
      take(1),
      map((notice) => (notice?.blocking ? FrontpageService.getDefaultFrontpage() : frontpage)),
    );
  }

  /**
   * NgRx passes an action to the effects after the reducers, so the new settings are already in
   * the store when the reload starts.
   */
  readonly reload$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(settingsLoaded),
        filter(({ payload }) => payload.windowReload),
        tap(() => this.window.location.reload()),
      ),
    { dispatch: false },
  );
}
