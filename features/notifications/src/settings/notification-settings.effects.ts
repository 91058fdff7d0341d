/*
 * Connects the settings actions to the gateway and to what the customer sees of a save. A page's
 * request becomes a fetch, and the fetch stores either the settings or a failure. A save goes
 * through an order, whose outcome becomes a success or an error action; two further effects react
 * to those by closing overlays, showing a toast or loading again. The reducer has handled an
 * action before the effects receive it, so the saving flag is already set when a save starts.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Orders } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import {
  catchError,
  concatMap,
  filter,
  from,
  map,
  mergeMap,
  of,
  switchMap,
  takeUntil,
  tap,
  withLatestFrom,
} from 'rxjs';
import {
  NotificationSettingsActions as SettingsActions,
  NotificationSettingsSelectors,
} from './notification-settings.store';
import { NotificationService } from './notification.service';

@Injectable()
export class NotificationSettingsEffects {
  private readonly actions$ = inject(Actions);
  private readonly notifications = inject(NotificationService);
  private readonly orders = inject(Orders);
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  /**
   * Takes the saving flag as it is when the request arrives. A request during a save is dropped,
   * not postponed.
   */
  readonly readForPage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SettingsActions.getPageSettings),
      withLatestFrom(this.store.select(NotificationSettingsSelectors.isSaving)),
      filter(([, isSaving]) => !isSaving),
      map(() => SettingsActions.fetchPageSettings()),
    ),
  );

  /**
   * A newer fetch replaces the one that is running, so a late older answer is not stored. Errors
   * are caught inside the inner stream; caught outside it, the first failure would end the effect
   * for later fetches.
   */
  readonly read$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SettingsActions.fetchPageSettings),
      switchMap(() =>
        from(this.notifications.getSettings()).pipe(
          map(({ pages, pushStatus }) => SettingsActions.setPageSettings({ pages, pushModal: pushStatus })),
          catchError(() => of(SettingsActions.fetchPageSettingsFailure())),
          // Settings that were requested before a change don't contain it.
          takeUntil(this.actions$.pipe(ofType(SettingsActions.saveActiveSections))),
        ),
      ),
    ),
  );

  /**
   * Saves run side by side, because dropping the stream of an earlier save would lose its outcome.
   */
  readonly save$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SettingsActions.saveActiveSections),
      mergeMap(async ({ postUrl, updatedSections }) => {
        // The order gets the path and the sections as its change, and sends them through the
        // callback.
        const { outcome, answer, wasShownElsewhere } = await this.orders.place(
          {
            name: this.translate.instant('settings.order') as string,
            about: 'notification settings',
            change: [postUrl, updatedSections],
          },
          ({ send }) => send(this.notifications.saveSettings(postUrl, updatedSections)),
        );
        // The answer is read only when the outcome is done. Just a refusal counts as known; other
        // outcomes leave open whether the change was saved.
        return outcome === 'done'
          ? SettingsActions.saveActiveSectionsSuccess({
              pages: answer!.pages,
              pushModal: answer!.pushStatus,
              wasShownElsewhere,
            })
          : SettingsActions.saveActiveSectionsError({ isKnown: outcome === 'refused', wasShownElsewhere });
      }),
    ),
  );

  readonly showSaved$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SettingsActions.saveActiveSectionsSuccess),
      concatMap(async ({ pages, pushModal, wasShownElsewhere }) => {
        // Waits for the overlays to close before the new pages are stored. If the outcome was
        // shown elsewhere, overlays that are open now are left alone.
        if (!wasShownElsewhere) await this.overlays.closeAll();
        return SettingsActions.setPageSettings({ pages, pushModal });
      }),
    ),
  );

  /**
   * The toast comes before the filter, so refused and unknown outcomes both show one. Only an
   * unknown outcome goes on to load the settings, to find out what was saved.
   */
  readonly showNotSaved$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SettingsActions.saveActiveSectionsError),
      tap(({ isKnown, wasShownElsewhere }) => {
        // This return skips only the toast; the reload below still happens.
        if (wasShownElsewhere) return;
        const key = isKnown ? 'errors.save-settings' : 'errors.save-settings-unknown';
        this.overlays.showToast({ message: this.translate.instant(key) as string, messageType: 'warning' });
      }),
      filter(({ isKnown }) => !isKnown),
      map(() => SettingsActions.fetchPageSettings()),
    ),
  );
}
