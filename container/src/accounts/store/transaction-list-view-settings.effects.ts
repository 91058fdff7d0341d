import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { catchError, concatWith, defer, EMPTY, exhaustMap, map, type Observable, of, takeUntil } from 'rxjs';
import {
  getTransactionListViewSettingsState,
  TransactionListViewSettingsActions as Settings,
  type TransactionListViewSettings,
} from '../contract';
import { TransactionListViewSettingsService } from '../requests/transaction-list-view-settings.service';

/** Failures are told by the general toast that their actions bring. */
@Injectable()
export class TransactionListViewSettingsEffects {
  private readonly actions$ = inject(Actions);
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
      exhaustMap(() =>
        this.settings.getViewSettings().pipe(
          map((viewSettings) => Settings.transactionListViewSettingsResponse({ viewSettings })),
          catchError((error: unknown) => of(Settings.transactionListViewSettingsFailed({ error }))),
          takeUntil(this.toggled$), // what the customer chose meanwhile is newer
        ),
      ),
    ),
  );

  readonly save$ = createEffect(() =>
    this.toggled$.pipe(
      map(() => this.chosen()),
      exhaustMap((settings) => this.save(settings)),
    ),
  );

  /** What the customer chooses meanwhile goes with the next one. */
  private save(settings?: TransactionListViewSettings): Observable<Action> {
    if (!settings) return EMPTY;
    return this.settings.putViewSettings(settings).pipe(
      map(() => Settings.toggleTransactionListViewSettingsChangeResponse()),
      catchError((error: unknown) => of(Settings.toggleTransactionListViewSettingsChangeFailed({ error }))),
      concatWith(defer(() => (this.chosen() === settings ? EMPTY : this.save(this.chosen())))),
    );
  }
}
