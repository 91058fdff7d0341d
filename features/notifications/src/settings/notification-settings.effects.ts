import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import { catchError, concatMap, exhaustMap, filter, from, map, mergeMap, of, tap, withLatestFrom } from 'rxjs';
import {
  NotificationSettingsActions as SettingsActions,
  NotificationSettingsSelectors,
} from './notification-settings.store';
import { NotificationService } from './notification.service';

@Injectable()
export class NotificationSettingsEffects {
  private readonly actions$ = inject(Actions);
  private readonly notifications = inject(NotificationService);
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  readonly readOnce$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SettingsActions.getPageSettings),
      withLatestFrom(this.store.select(NotificationSettingsSelectors.getPages)),
      filter(([, pages]) => pages === null),
      map(() => SettingsActions.fetchPageSettings()),
    ),
  );

  readonly read$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SettingsActions.fetchPageSettings),
      exhaustMap(() =>
        from(this.notifications.getSettings()).pipe(
          map(({ pages, pushStatus }) => SettingsActions.setPageSettings({ pages, pushModal: pushStatus })),
          catchError(() => of(SettingsActions.fetchPageSettingsFailure())),
        ),
      ),
    ),
  );

  readonly save$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SettingsActions.saveActiveSections),
      mergeMap(({ postUrl, updatedSections }) =>
        from(this.notifications.saveSettings(postUrl, updatedSections)).pipe(
          map(({ pages, pushStatus }) => SettingsActions.saveActiveSectionsSuccess({ pages, pushModal: pushStatus })),
          catchError(() => of(SettingsActions.saveActiveSectionsError())),
        ),
      ),
    ),
  );

  readonly showSaved$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SettingsActions.saveActiveSectionsSuccess),
      concatMap(async ({ pages, pushModal }) => {
        await this.overlays.closeAll();
        return SettingsActions.setPageSettings({ pages, pushModal });
      }),
    ),
  );

  readonly tellNotSaved$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(SettingsActions.saveActiveSectionsError),
        tap(() =>
          this.overlays.showToast({
            message: this.translate.instant('errors.save-settings') as string,
            messageType: 'warning',
          }),
        ),
      ),
    { dispatch: false },
  );
}
