/*
 * Loads the settings of the transaction list and saves them after each toggle. Both effects share
 * the stream of toggles: it stops a load that is still running, and it starts a save. The values
 * to save come from the store, because the reducers handle an action before the effects see it.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, map, mergeMap, of, switchMap, takeUntil } from 'rxjs';
import { getTransactionListViewSettingsState, TransactionListViewSettingsActions as Settings } from '../contract';
import { TransactionListViewSettingsService } from '../requests/transaction-list-view-settings.service';
import { ChangesService } from './changes.service';

@Injectable()
export class TransactionListViewSettingsEffects {
  private readonly actions$ = inject(Actions);
  private readonly changes = inject(ChangesService);
  private readonly settings = inject(TransactionListViewSettingsService);
  private readonly chosen = inject(Store).selectSignal(getTransactionListViewSettingsState);

  private readonly toggled$ = this.actions$.pipe(
    ofType(
      Settings.toggleTransactionListViewSettingShowIcon,
      Settings.toggleTransactionListViewSettingShowCategory,
      Settings.toggleTransactionListViewSettingShowBalance,
    ),
  );

  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Settings.transactionListViewSettingsRequest),
      switchMap(() =>
        this.settings.getViewSettings().pipe(
          map((viewSettings) => Settings.transactionListViewSettingsResponse({ viewSettings })),
          catchError((error: unknown) => of(Settings.transactionListViewSettingsFailed({ error }))),
          takeUntil(this.toggled$), // the customer's new choice overrides the answer
        ),
      ),
    ),
  );

  /** Saves the customer's choice. If that fails, his choice stays until the settings are loaded again. */
  readonly save$ = createEffect(() =>
    this.toggled$.pipe(
      mergeMap(async () => {
        // Already includes the toggle that led here, and holds all the settings, not just the
        // changed one. The state must exist by now, since the assertion doesn't check it.
        const settings = this.chosen()!;
        const order = { about: 'view settings', change: settings, mayClose: true };
        // Toggles in quick succession each send their own request, as mergeMap doesn't cancel the
        // earlier one. The outcome decides which action follows.
        const { outcome, error } = await this.changes.save(this.settings.putViewSettings(settings), order);
        return outcome === 'done'
          ? Settings.toggleTransactionListViewSettingsChangeResponse()
          : Settings.toggleTransactionListViewSettingsChangeFailed({ error });
      }),
    ),
  );
}
