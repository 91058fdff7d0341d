/*
 * Runs the requests behind the consent actions: it loads records, checks validity, and saves or
 * withdraws answers. Checks and loads are kept apart by group, so a new one replaces only its
 * predecessor of the same group. Answers go through Orders, and the outcome comes back as success
 * or failure actions. A success cancels a running check, reloads the records and may lead on to
 * another page, while a failure is told to the customer unless that has happened elsewhere.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Orders, tabStorage } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import {
  catchError,
  EMPTY,
  filter,
  groupBy,
  map,
  mergeMap,
  type Observable,
  of,
  switchMap,
  timeout,
  withLatestFrom,
} from 'rxjs';
import { DEFAULT_TIMEOUT } from '../core/contract';
import {
  AcceptPensionsInfo,
  ClearPermissionRedirectUrl,
  GetCreditPermission,
  GetHasPensionsInfoPermission,
  GetPensionsInfoPermission,
  GetPermission,
  GetPermissionFailure,
  GetPermissionRecords,
  GetPermissionRecordsFailure,
  GetPermissionRecordsSuccess,
  getPermissionReturn,
  getPermissionState,
  getPermissionView,
  GetTransferPermission,
  isGiven,
  isInformation,
  PermissionGroup,
  type PermissionGroupId,
  SavePermissions,
  SavePermissionsFailure,
  SavePermissionsSuccess,
  SetPermissionValidity,
  WithdrawPermissions,
  WithdrawPermissionsSuccess,
} from './contract';
import { COOKIE_CONSENT_KEY, COOKIE_QUESTION_KEY, TERMS_AND_CONDITIONS_KEY } from './guards/permission.guard';
import { isOptionalLoginPage, limitOnOptionalLoginPage, OPTIONAL_CONSENT_TIMEOUT } from './login-consents';
import { navigateToUrl } from './navigate-to-url';
import { PermissionsService } from './permissions.service';

const START_PAGE = '/tmq/for-you';

@Injectable()
export class PermissionsEffects {
  private readonly actions$ = inject(Actions);
  private readonly orders = inject(Orders);
  private readonly overlays = inject(Overlays);
  private readonly permissions = inject(PermissionsService);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly timeoutMs = inject(DEFAULT_TIMEOUT);
  private readonly translate = inject(TranslateService);

  /**
   * The answers are in this stream only to trigger the switchMap in forEachGroup. They map to
   * EMPTY, which ends the running check of that group and starts no other.
   */
  readonly getPermission$ = createEffect(() =>
    this.actions$.pipe(
      // The customer's answer cancels a running check, because its result would be outdated.
      ofType(GetPermission, SavePermissionsSuccess, WithdrawPermissionsSuccess),
      forEachGroup(({ type, permissionGroup }) => (type === GetPermission.type ? this.check(permissionGroup) : EMPTY)),
    ),
  );

  /**
   * Here the start of a save cancels, not its success. After a success showWhatHolds$ loads the
   * records again.
   */
  readonly getRecords$ = createEffect(() =>
    this.actions$.pipe(
      // The customer's answer cancels a running load, because its records would be outdated.
      ofType(GetPermissionRecords, SavePermissions, WithdrawPermissions),
      forEachGroup(({ type, permissionGroup }) =>
        type === GetPermissionRecords.type ? this.getRecords(permissionGroup) : EMPTY,
      ),
    ),
  );

  /** Some consents have actions of their own. They are converted to the general ones. */
  readonly namedGroups$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        GetTransferPermission,
        GetCreditPermission,
        GetHasPensionsInfoPermission,
        GetPensionsInfoPermission,
        AcceptPensionsInfo,
      ),
      map((action) => {
        // Transfer becomes a check of its validity, while credit and pensions info load their
        // records. The default case takes both remaining pensions actions, so an action added to
        // ofType needs a case of its own unless it means the same.
        switch (action.type) {
          case GetTransferPermission.type:
            return GetPermission({ permissionGroup: PermissionGroup.TRANSFER });
          case GetCreditPermission.type:
            return GetPermissionRecords({ permissionGroup: PermissionGroup.KREDIT });
          case AcceptPensionsInfo.type:
            return SavePermissions({
              permissionGroup: PermissionGroup.PENSIONSINFO,
              permissions: this.permissions.setAnswer([action.permission], true),
            });
          default:
            return GetPermissionRecords({ permissionGroup: PermissionGroup.PENSIONSINFO });
        }
      }),
    ),
  );

  /**
   * Saves run side by side, because switchMap would drop the actions of an earlier one. save()
   * resolves to an array, and the second mergeMap emits its actions one by one in their order.
   */
  readonly save$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SavePermissions, WithdrawPermissions),
      mergeMap((action) => this.save(action)),
      mergeMap((actions) => actions),
    ),
  );

  readonly showWhatHolds$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SavePermissionsSuccess, WithdrawPermissionsSuccess),
      map(({ permissionGroup, isValid }) => {
        // A withdrawal has isValid false, so nothing is remembered for it, but its records are
        // reloaded all the same.
        if (isValid) rememberForTab(permissionGroup);
        return GetPermissionRecords({ permissionGroup });
      }),
    ),
  );

  /**
   * The address is selected inside the inner stream, because the group is known only once the
   * action arrives.
   */
  readonly leadOn$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SavePermissionsSuccess, WithdrawPermissionsSuccess),
      filter(({ redirectOnSuccess }) => !!redirectOnSuccess),
      mergeMap((action) =>
        of(action).pipe(withLatestFrom(this.store.select(getPermissionReturn(action.permissionGroup)))),
      ),
      mergeMap(([{ permissionGroup, isValid, wasShownElsewhere }, stored]): Action[] => {
        // The address is dropped whatever the answer was, so that it can't take effect after a
        // later save.
        const clear = ClearPermissionRedirectUrl({ permissionGroup });
        // A no with a stored address gives only the clear action in the settings, but clear and
        // the start page below '/login/'. The stored address is also ignored if the outcome was
        // shown elsewhere, since the customer may have moved on.
        if (isValid && stored && !wasShownElsewhere)
          return [clear, navigateToUrl(stored.redirectUrl, stored.replaceUrl)];
        // If the consent was asked for during the login, go on to the start page, whatever the answer was.
        return this.router.url.startsWith('/login/') ? [clear, navigateToUrl(START_PAGE, true)] : [clear];
      }),
    ),
  );

  /** Opens the app if the customer's choice of cookies can't be loaded or saved. */
  readonly enterWithoutCookies$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GetPermissionRecordsFailure, SavePermissionsFailure),
      filter(({ permissionGroup }) => permissionGroup === PermissionGroup.COOKIE_CONSENT),
      filter(() => isOptionalLoginPage(this.router)),
      // A failed reload leaves the questions on the page, and the customer can still answer them.
      filter(({ type }) => type === SavePermissionsFailure.type || !this.hasCookieQuestions()),
      map(() => {
        // Written before the navigation action goes out, because the key belongs to the permission
        // guard.
        tabStorage.setItem(COOKIE_QUESTION_KEY, 'true');
        return navigateToUrl(START_PAGE, true);
      }),
    ),
  );

  /**
   * Reads the store at the moment of the call, so it has to be called when the failure arrives.
   */
  private hasCookieQuestions(): boolean {
    return this.store.selectSignal(getPermissionView(PermissionGroup.COOKIE_CONSENT))().permissions.length > 0;
  }

  /**
   * Errors are caught inside this inner stream. If they reached the effect, they would end the
   * stream that handles later loads.
   */
  private getRecords(permissionGroup: PermissionGroupId): Observable<Action> {
    return this.permissions.getPermission(permissionGroup).pipe(
      limitOnOptionalLoginPage(this.router),
      switchMap((records) => {
        // Read after the records have arrived, because the validity can change while the request
        // runs.
        const { isValid } = this.store.selectSignal(getPermissionState(permissionGroup))();
        // A transfer record with a yes and a validity of null gives GetPermission and then the
        // records. With a validity of true, or for cookies, only the records follow.
        const show = GetPermissionRecordsSuccess({ permissionGroup, records });
        // A yes is only valid if the bank doesn't ask for a new one, so check that as well.
        return permissionGroup !== PermissionGroup.COOKIE_CONSENT && records.some(isGiven) && !isValid
          ? of(GetPermission({ permissionGroup }), show)
          : of(show);
      }),
      catchError((error: unknown) => of(GetPermissionRecordsFailure({ permissionGroup, error }))),
    );
  }

  /**
   * A request that hangs becomes a timeout error, and like other errors it ends as
   * GetPermissionFailure.
   */
  private check(permissionGroup: PermissionGroupId) {
    return this.permissions.checkIfPermissionsRequired(permissionGroup).pipe(
      // The guards keep the app closed until these requests end.
      timeout(permissionGroup === PermissionGroup.COOKIE_CONSENT ? OPTIONAL_CONSENT_TIMEOUT : this.timeoutMs),
      map(({ valid }) => SetPermissionValidity({ permissionGroup, isValid: valid })),
      catchError((error: unknown) => of(GetPermissionFailure({ permissionGroup, error }))),
    );
  }

  /**
   * Places the answer as an order and resolves to the actions that follow from its outcome: one
   * success action, or a failure with the requests that find out what holds now.
   */
  private async save(action: ReturnType<typeof SavePermissions | typeof WithdrawPermissions>): Promise<Action[]> {
    const { permissionGroup, redirectOnSuccess, showSuccessToast } = action;
    // The type is tested before action.permissions is read, since only a save is treated as
    // carrying permissions. One yes among several transfer records makes the answer valid, only
    // noes make it invalid, and a withdrawal is invalid for every group.
    const isWithdrawal = action.type === WithdrawPermissions.type;
    // For cookies any choice is valid.
    const isValid =
      !isWithdrawal && (permissionGroup === PermissionGroup.COOKIE_CONSENT || action.permissions.some(isGiven));
    // Read before the order is placed, because the view can be a different one when it ends.
    const wasGiven = this.store.selectSignal(getPermissionView(permissionGroup))().isGiven;
    // The check can only show whether the answer was saved if the validity changes. For cookies it never does.
    const changesValidity = permissionGroup !== PermissionGroup.COOKIE_CONSENT && wasGiven !== isValid;

    // The request is created in the callback, so it depends on Orders when it is sent. Only a save
    // is limited on an optional login page, a withdrawal is not.
    const { outcome, error, wasShownElsewhere } = await this.orders.place(
      {
        name: this.translate.instant(`permission.order.${permissionGroup}`) as string,
        about: `consent ${permissionGroup}`,
        change: isWithdrawal || action.permissions,
        ...(changesValidity && {
          // For a change from no to yes, the answer counts as done once the bank reports valid
          // true. For a yes that is repeated, valid would be true even if the new answer never
          // arrived, so no check is attached.
          checkIfDone: () =>
            this.permissions.checkIfPermissionsRequired(permissionGroup).pipe(map(({ valid }) => valid === isValid)),
        }),
      },
      ({ send }) =>
        send(
          isWithdrawal
            ? this.permissions.withdrawPermissionsByPermissionGroup(permissionGroup)
            : this.permissions
                // The bank accepts no answer to records that only inform.
                .persistPermissionsUpdate(
                  permissionGroup,
                  action.permissions.filter((each) => !isInformation(each)),
                )
                .pipe(limitOnOptionalLoginPage(this.router)),
        ),
    );
    // wasShownElsewhere travels with the success, because leadOn$ must not follow the stored
    // address in that case.
    const options = { permissionGroup, redirectOnSuccess, showSuccessToast, isValid, wasShownElsewhere };
    if (outcome === 'done') {
      // This includes a consent that was given a moment ago, which no page has shown yet.
      const isWithdrawn =
        !isValid && (wasGiven || this.store.selectSignal(getPermissionState(permissionGroup))().isValid);
      // A saved yes is announced only if the action asks for it, a withdrawn consent even without
      // that. A no to a consent that was not given before changes nothing for the customer, so it
      // shows no toast.
      const change = isValid
        ? showSuccessToast && 'permission.consent-saved'
        : isWithdrawn && 'permission.consent-deleted';
      if (change && !wasShownElsewhere)
        this.overlays.showToast({ message: this.translate.instant(change), messageType: 'success' });
      // Not awaited, so the success action doesn't have to wait for the partner.
      if (isWithdrawal && permissionGroup === PermissionGroup.MIT_HJEM) void this.revokeMitHjem();
      return [(isWithdrawal ? WithdrawPermissionsSuccess : SavePermissionsSuccess)(options)];
    }

    const isUnknown = outcome === 'unknown';
    if (!wasShownElsewhere) this.tellFailure(permissionGroup, isUnknown);
    // An unknown yes to a consent not given before sets isYesLost, and only the check follows. An
    // unknown no sets mustReload, so check and reload follow. If the outcome is a known failure,
    // both are false and no request is made.
    const isYesLost = isUnknown && isValid && changesValidity;
    const mustReload = isUnknown && !isYesLost;
    // The failure goes first, so that the requests after it start from the failed state.
    return [
      SavePermissionsFailure({ permissionGroup, error, isYesLost, mustReload }),
      ...(isUnknown ? [GetPermission({ permissionGroup })] : []),
      ...(mustReload ? [GetPermissionRecords({ permissionGroup })] : []),
    ];
  }

  /**
   * Withdraws the consent at the partner, who has it as well. Because this is an order, a new consent of the customer
   * has to wait for it.
   */
  private async revokeMitHjem(): Promise<void> {
    const text = (key: string) => this.translate.instant(key) as string;
    // Keep about equal to the text that save() uses for this group, so that both orders name the
    // same consent. The order is marked as showing its own outcome because the alert below does
    // that.
    const { outcome } = await this.orders.place(
      {
        name: text(`permission.order.${PermissionGroup.MIT_HJEM}`),
        about: `consent ${PermissionGroup.MIT_HJEM}`,
        change: 'partner',
        showsOwnOutcome: true,
      },
      ({ send }) => send(this.permissions.revokeMitHjem()),
    );
    // Any other outcome leads to the alert, an unknown one included.
    if (outcome === 'done') return;
    const goesOn = await this.overlays.showAlert({
      title: text('permission.mit-hjem.not-revoked.title'),
      message: text('permission.mit-hjem.not-revoked.message'),
      okBtn: text('enrollment.permissions.error.button'),
      cancelBtn: text('permission.mit-hjem.not-revoked.close'),
    });
    // Each further attempt is a new order. This goes on until one is done or the customer declines
    // in the alert.
    if (goesOn) await this.revokeMitHjem();
  }

  private tellFailure(group: PermissionGroupId, isUnknown: boolean): void {
    // False for a known failure, so the || operators below fall through to the other texts.
    const unknown = isUnknown && 'enrollment.permissions.answer-unknown';
    if (group === PermissionGroup.COOKIE_CONSENT) {
      // On an optional login page enterWithoutCookies$ opens the app after the failure. The alert
      // therefore keeps the general title there, even for an unknown outcome, and says that the
      // question can be answered later. Elsewhere an unknown outcome gets its own title and no
      // message.
      const goesOn = isOptionalLoginPage(this.router);
      void this.overlays.showAlert({
        title: this.translate.instant(
          (!goesOn && unknown) || 'enrollment.permissions.other.cookie.error-on-save.title',
        ),
        message: goesOn ? this.translate.instant('enrollment.permissions.answer-later') : undefined,
        okBtn: this.translate.instant('enrollment.permissions.other.cookie.error-on-save.buttonText'),
      });
      return;
    }
    // Groups without an entry, such as marketing, get the general text. An unknown outcome takes
    // precedence over all of these.
    const messages: Partial<Record<PermissionGroupId, string>> = {
      [PermissionGroup.TRANSFER]: 'enrollment.permissions.transfer.error-on-save.message',
      [PermissionGroup.KREDIT]: 'enrollment.permissions.credit.error-on-save.message',
    };
    this.overlays.showToast({
      message: this.translate.instant(
        unknown || (messages[group] ?? 'enrollment.permissions.other.error-on-save.message'),
      ),
      messageType: 'warning',
    });
  }
}

/** A new load cancels the previous one of the same group. Other groups are not affected. */
const forEachGroup =
  <T extends { permissionGroup: PermissionGroupId }, R>(load: (action: T) => Observable<R>) =>
  (actions: Observable<T>): Observable<R> =>
    actions.pipe(
      groupBy(({ permissionGroup }) => permissionGroup),
      mergeMap((ofGroup) => ofGroup.pipe(switchMap(load))),
    );

/** Makes the guards accept the consent in this tab, even if the gateway doesn't know about it yet. */
function rememberForTab(group: PermissionGroupId): void {
  // Only the terms and the cookies are remembered. For other groups nothing is written to the tab.
  if (group === PermissionGroup.TERMS_AND_CONDITIONS) tabStorage.setItem(TERMS_AND_CONDITIONS_KEY, 'true');
  if (group === PermissionGroup.COOKIE_CONSENT) tabStorage.setItem(COOKIE_CONSENT_KEY, 'true');
}
