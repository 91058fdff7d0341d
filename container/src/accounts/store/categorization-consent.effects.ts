/*
 * Carries the customer's consent to categories between the store, the bank and the dialogs.
 * Approving and revoking both go through `save`, which sends the change by way of `ChangesService`
 * and resolves to the actions that report the outcome. A success then passes through `reload$`,
 * which updates the general list of consents and asks for the status and the transactions again.
 * `save` and `load$` share the flag `isSaving`, so the flag has to be reset before a reload is
 * dispatched.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { emitIfLate } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { catchError, exhaustMap, filter, map, mergeMap, of, switchMap, tap, TimeoutError, withLatestFrom } from 'rxjs';
import {
  PermissionGroup,
  SavePermissionsSuccess,
  SetPermissionValidity,
  WithdrawPermissionsSuccess,
} from '../../consents/contract';
import { toGatewayError } from '../../core/contract';
import {
  CategorizationConsentActions as Consent,
  TransactionCategoryActions,
  TransactionsListActions,
} from '../contract';
import { CategorizationConsentService } from '../requests/transaction-category.service';
import { ChangesService } from './changes.service';
import { getIsCategorizing, getIsOptedInForCategorization } from './selectors';

@Injectable()
export class CategorizationConsentEffects {
  private readonly actions$ = inject(Actions);
  private readonly changes = inject(ChangesService);
  private readonly consent = inject(CategorizationConsentService);
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  /** Don't load the consent while a change is being saved: the bank would still return the old one. */
  private isSaving = false;

  /** Categories need the consent. If it is missing, load it again: the customer may have given it on another device. */
  readonly loadWithCategories$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TransactionCategoryActions.requestTransactionCategories),
      withLatestFrom(this.store.select(getIsOptedInForCategorization)),
      filter(([, isOptedIn]) => !isOptedIn),
      map(() => Consent.loadCategorizationConsentRequest()),
    ),
  );

  /**
   * A request that arrives during a save is dropped, not queued. The end of the save clears
   * `isLoading` in the reducer and, unless the bank refused, asks for the status again.
   * `catchError` sits inside `switchMap`, so that a failure ends only the inner stream and later
   * requests still work.
   */
  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Consent.loadCategorizationConsentRequest),
      filter(() => !this.isSaving),
      switchMap(() =>
        this.consent.getStatus().pipe(
          map((status): Action => Consent.categorizationConsentResponse({ status })),
          catchError((error: unknown) => of(Consent.categorizationConsentFailed({ error: toGatewayError(error) }))),
          // Pages with categories wait for this answer.
          emitIfLate<Action>(Consent.categorizationConsentFailed({ error: toGatewayError(new TimeoutError()) })),
        ),
      ),
    ),
  );

  /**
   * `save` resolves to an array, and the second `mergeMap` emits its actions one by one: a failure
   * with an unknown outcome becomes three dispatches, first the failure, then the two of `reload`.
   */
  readonly approve$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Consent.approveConsentRequest),
      mergeMap(() => this.save(true, Consent.approveConsentResponse, Consent.approveConsentFailed)),
      mergeMap((actions) => actions),
    ),
  );

  /**
   * Saves the same consent as `approve$` but answers with its own actions, so `reload$` reacts to
   * a success while `showSuccess$` shows no toast.
   */
  readonly approveCategoryFeed$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Consent.approveConsentCategoryFeedRequest),
      mergeMap(() =>
        this.save(true, Consent.approveConsentCategoryFeedResponse, Consent.approveConsentCategoryFeedFailed),
      ),
      mergeMap((actions) => actions),
    ),
  );

  /**
   * `exhaustMap` ignores further clicks while the alert is open. If the customer cancels, no
   * action follows, so neither the bank nor the reducer is involved before the confirmation.
   */
  readonly askBeforeRevoking$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Consent.revokeConsentSettingsClicked),
      exhaustMap(() =>
        this.overlays.showAlert({
          title: this.text('categorization-consent.confirm.title'),
          message: this.text('categorization-consent.confirm.body'),
          okBtn: { text: this.text('categorization-consent.confirm.ok-btn'), isDestructive: true },
          cancelBtn: this.text('categorization-consent.confirm.cancel-btn'),
        }),
      ),
      filter((isConfirmed) => isConfirmed),
      map(() => Consent.revokeConsentSettingsConfirmed()),
    ),
  );

  readonly revoke$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Consent.revokeConsentSettingsConfirmed),
      mergeMap(() => this.save(false, Consent.revokeConsentSettingsResponse, Consent.revokeConsentSettingsFailed)),
      mergeMap((actions) => actions),
    ),
  );

  /**
   * The stream emits the action it received. Without `dispatch: false` that action would be
   * dispatched again and start an endless loop.
   */
  readonly showSuccess$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(Consent.approveConsentResponse, Consent.revokeConsentSettingsResponse),
        tap(({ type }) => {
          const isApproved = type === Consent.approveConsentResponse.type;
          const message = this.text(
            isApproved
              ? 'categorization-consent.approve-consent-success'
              : 'categorization-consent.revoke-consent-success',
          );
          this.overlays.showToast({ message, messageType: 'success' });
        }),
      ),
    { dispatch: false },
  );

  /** All transactions have gained or lost their categories, so load them again. */
  readonly reload$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        Consent.approveConsentResponse,
        Consent.approveConsentCategoryFeedResponse,
        Consent.revokeConsentSettingsResponse,
      ),
      mergeMap(({ type }): Action[] => [
        // Updates the general list of consents, which other pages and feature applications use.
        SetPermissionValidity({
          permissionGroup: PermissionGroup.CATEGORIZATION,
          isValid: type !== Consent.revokeConsentSettingsResponse.type,
        }),
        ...reload(),
      ]),
    ),
  );

  /** Other features, such as the budget, ask for the same consent. */
  readonly answeredElsewhere$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SavePermissionsSuccess, WithdrawPermissionsSuccess),
      filter(({ permissionGroup }) => permissionGroup === PermissionGroup.CATEGORIZATION),
      mergeMap(reload),
    ),
  );

  /**
   * `isCategorizing` is set when the consent is approved, and the next answer with the first
   * transactions ends it. The filter keeps ordinary loads of a list from dispatching anything.
   */
  readonly endCategorizing$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TransactionsListActions.loadInitialInternalTransactionsResponse),
      withLatestFrom(this.store.select(getIsCategorizing)),
      filter(([, isCategorizing]) => isCategorizing),
      map(() => Consent.initialTransactionLoadCompleted()),
    ),
  );

  /**
   * Gives one action for `done` and one for `refused`. Any other outcome leaves open what the bank
   * has stored, so the failure is followed by a reload.
   */
  private async save(
    isOptedIn: boolean,
    succeed: () => Action,
    fail: (reason: { error: unknown }) => Action,
  ): Promise<Action[]> {
    // Set before the first `await`, so a load requested right after the change is already held
    // back.
    this.isSaving = true;
    const { outcome, error } = await this.changes.save(
      isOptedIn ? this.consent.acceptConsent() : this.consent.revokeConsent(),
      {
        name: this.text('permission.order.categorization'),
        about: `consent ${PermissionGroup.CATEGORIZATION}`,
        change: isOptedIn,
        // Compares the bank's status with the wanted value: for a revocation `isOptedIn` is false,
        // so a status of false counts as done.
        checkIfDone: () => this.consent.getStatus().pipe(map((status) => status.isOptedIn === isOptedIn)),
      },
    );
    // Has to come before the return: the returned actions can lead to a load request, which
    // `load$` would drop while the flag is set.
    this.isSaving = false;
    if (outcome === 'done') return [succeed()];
    return outcome === 'refused' ? [fail({ error })] : [fail({ error }), ...reload()];
  }

  private text(key: string): string {
    return this.translate.instant(key);
  }
}

/**
 * The effects read this constant only once an instance is created, after the whole module has run,
 * so it can stand below the class.
 */
const reload = (): Action[] => [
  Consent.loadCategorizationConsentRequest(),
  TransactionsListActions.transactionsUpdated({ accountIds: [] }),
];
