/*
 * Puts the consent check in front of the provider list and of enrollment. Starting the shell
 * dispatches a check, and a granted check in turn dispatches the fetch of the providers. A
 * positive answer from the permission modal takes a separate path, straight to enrollment.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { PermissionGroup, PERMISSIONS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { catchError, filter, map, of, switchMap } from 'rxjs';
import {
  checkExternalAccountsPermission,
  checkExternalAccountsPermissionFailure,
  fetchExternalAccountProviders,
  initializeEnrollmentOfProvider,
  initializeShellComponent,
  permissionGranted,
  permissionModalResult,
  permissionNotGranted,
} from '../store/actions';

/** Checks the customer's consent before the list is loaded or a bank is added. */
@Injectable()
export class PermissionEffects {
  private readonly actions$ = inject(Actions);
  private readonly permissions = inject(ApiAcquisitionService).getApiSync(PERMISSIONS_API);

  /**
   * The check is an action of its own, so the shell can dispatch it again later without repeating
   * the start.
   */
  readonly start$ = createEffect(() =>
    this.actions$.pipe(
      ofType(initializeShellComponent),
      map(() => checkExternalAccountsPermission()),
    ),
  );

  /**
   * A new check replaces one that is still running. A failed check gets its own action, so it
   * isn't mistaken for a refused consent, and the inner catchError keeps the effect alive for the
   * next check.
   */
  readonly check$ = createEffect(() =>
    this.actions$.pipe(
      ofType(checkExternalAccountsPermission),
      switchMap(() =>
        this.permissions.validatePermission(PermissionGroup.EXTERNAL_ACCOUNTS).pipe(
          map((isGiven) => (isGiven ? permissionGranted() : permissionNotGranted())),
          catchError(() => of(checkExternalAccountsPermissionFailure())),
        ),
      ),
    ),
  );

  readonly loadProviders$ = createEffect(() =>
    this.actions$.pipe(
      ofType(permissionGranted),
      map(() => fetchExternalAccountProviders()),
    ),
  );

  /**
   * A result without permission is dropped here and starts nothing.
   */
  readonly enroll$ = createEffect(() =>
    this.actions$.pipe(
      ofType(permissionModalResult),
      filter(({ permissionGiven }) => permissionGiven),
      map(() => initializeEnrollmentOfProvider()),
    ),
  );
}
