/*
 * Loads and saves the account settings, and tells the host when the accounts may have changed.
 * Actions come in from the page, and the results go back to the reducer as actions, whose counter
 * of unsaved changes in turn tells the effects here when to wait. A load waits for pending
 * changes, and a new change discards a running load. A failed change leads to a toast and a new
 * load. After the modal has closed, the host is informed once nothing is in progress.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { ApiAcquisitionService, isRefused, Orders, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { ACCOUNTS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { catchError, first, map, mergeMap, of, switchMap, takeUntil, tap } from 'rxjs';
import { AccountToastService } from '../account-toast.service';
import { type AccountSetting, AccountSettingsService } from '../gateway';
import {
  AccountSettingsFailed,
  AccountSettingsModalClosing,
  AccountSettingsRequest,
  AccountSettingsResponse,
  SaveAccountSettingsFailed,
  SaveAccountSettingsRequest,
  SaveAccountSettingsResponse,
  selectIsInProgress,
  selectIsSaving,
} from './account-settings.store';

@Injectable()
export class AccountSettingsEffects {
  private readonly actions$ = inject(Actions);
  private readonly apis = inject(ApiAcquisitionService);
  private readonly orders = inject(Orders);
  private readonly settings = inject(AccountSettingsService);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  private readonly toasts = inject(AccountToastService);
  private readonly translate = inject(TranslateService);

  /**
   * The store emits its current state at once, so a load starts without delay if nothing is
   * unsaved. catchError belongs to the inner stream: an error that reached the outer one would end
   * it. When takeUntil cuts a load off, no response action follows, so the reducer resets
   * isLoading on SaveAccountSettingsRequest.
   */
  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AccountSettingsRequest),
      // Wait until the last change is saved. Otherwise a page that is opened again would show the old settings, and
      // save them later.
      switchMap(() => this.store.select(selectIsSaving).pipe(first((isSaving) => !isSaving))),
      switchMap(() =>
        this.settings.getAccountSettings().pipe(
          map((settings) => AccountSettingsResponse({ settings })),
          catchError((error: unknown) => {
            this.telemetry.trackMessage('#accountsettings - could not load settings!');
            return of(AccountSettingsFailed({ error }));
          }),
          // The customer has changed the settings meanwhile, so this answer is outdated.
          takeUntil(this.actions$.pipe(ofType(SaveAccountSettingsRequest))),
        ),
      ),
    ),
  );

  /**
   * Set as soon as a change arrives, and compared by identity when its order gets its turn. For
   * three quick changes A, B and C, A is sent, B finds C here and sends nothing, and then C is
   * sent. The comparison works because ReorderListComponent emits a new clone for each change.
   */
  private newestList?: readonly AccountSetting[];

  /**
   * Each request contains the complete list. Lists wait for each other, and a waiting list is skipped if there is a
   * newer one.
   */
  readonly save$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SaveAccountSettingsRequest),
      tap(({ settings }) => (this.newestList = settings)),
      mergeMap(({ settings }) =>
        this.orders.place<unknown>(
          {
            name: this.translate.instant('account-settings.order'),
            about: 'account settings',
            change: settings,
            showsOwnOutcome: true,
            mayClose: true,
          },
          async ({ send }) =>
            settings === this.newestList ? send(this.settings.saveAccountSettings(settings)) : undefined,
        ),
      ),
      map(({ outcome, error }) =>
        outcome === 'done' ? SaveAccountSettingsResponse() : SaveAccountSettingsFailed({ error }),
      ),
    ),
  );

  /** After a failed change, loads the saved settings. Otherwise the next change would send the refused one again. */
  readonly readAgain$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SaveAccountSettingsFailed),
      map(() => AccountSettingsRequest()),
    ),
  );

  /**
   * Runs beside readAgain$ on the same action: this one informs the customer and telemetry, the
   * other one restores the list. A refusal by the bank has a different text from a failure with an
   * unknown outcome.
   */
  readonly savingFailed$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(SaveAccountSettingsFailed),
        tap(({ error }) => {
          this.telemetry.trackMessage('#accountsettings - could not save settings!');
          this.telemetry.trackError(new Error(JSON.stringify(error)));
          this.toasts.displayErrorToast(
            isRefused(error) ? 'account-settings.error.message' : 'account-settings.error.unknown',
          );
        }),
      ),
    { dispatch: false },
  );

  /**
   * Waits for a running load as well as for unsaved changes, so that other pages don't read the
   * accounts before the last list has been handled. The event is also emitted if the customer
   * changed nothing. The stream ends with the API object and not with an action, hence dispatch:
   * false.
   */
  readonly modalClosing$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AccountSettingsModalClosing),
        switchMap(() => this.store.select(selectIsInProgress).pipe(first((isInProgress) => !isInProgress))),
        switchMap(() => this.apis.getApi(ACCOUNTS_API)),
        tap((accounts) => accounts.emitAccountsChangedEvent({ type: 'ACCOUNT_INFO' })),
      ),
    { dispatch: false },
  );
}
