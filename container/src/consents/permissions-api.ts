/*
 * Offers consent checks and the consent modal to feature applications. Calls are passed on as
 * store actions, store selections or checks of the guard, so the service holds no results itself.
 * Creating the module registers the service under PERMISSIONS_API.
 */
import { inject, Injectable, NgModule } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { type PermissionModalResult, PERMISSIONS_API, type PermissionsApi } from '@tx-q7700/corvelle-sdk/host-apis';
import {
  catchError,
  concat,
  distinctUntilChanged,
  EMPTY,
  filter,
  firstValueFrom,
  ignoreElements,
  map,
  type Observable,
} from 'rxjs';
import {
  CloseGenericPermissionModal,
  GenericPermissionModalClosed,
  type GenericPermissionModalOptions,
  GetPermission,
  getPermissionState,
  getPermissionValidities,
  hasReconfirmedGenericPermission,
  isGenericPermissionModalClosed,
  OpenGenericPermissionModal,
  type PermissionGroupId,
} from './contract';
import { PermissionGuard } from './guards/permission.guard';

/** The API with which feature applications ask for consents. */
@Injectable()
export class PermissionsApiService implements PermissionsApi {
  private readonly actions$ = inject(Actions);
  private readonly guard = inject(PermissionGuard);
  private readonly store = inject(Store);

  /**
   * Only starts the check. The result arrives in the store as SetPermissionValidity or
   * GetPermissionFailure.
   */
  checkPermission(group: PermissionGroupId): void {
    this.store.dispatch(GetPermission({ permissionGroup: group }));
  }

  getPermissions(): Observable<Readonly<Partial<Record<PermissionGroupId, boolean | null>>>> {
    return this.store.select(getPermissionValidities);
  }

  async openPermissionModal(options: GenericPermissionModalOptions): Promise<PermissionModalResult> {
    // Subscribes before the dispatch, so that a closing action which follows at once isn't missed.
    const closed = firstValueFrom(this.actions$.pipe(ofType(GenericPermissionModalClosed)));
    this.store.dispatch(OpenGenericPermissionModal(options));
    const { permissionGroup, isValid, isReconfirmed } = await closed;
    // If the modal of another group was open, the requested one was not shown.
    const isAnswered = permissionGroup === options.permissionGroup;
    // If group A is requested while the modal of group B is open, the closing action of B arrives
    // here, and both flags are false even if B was accepted.
    return { valid: isAnswered && isValid, reconfirmed: isAnswered && isReconfirmed };
  }

  validatePermission(group: PermissionGroupId): Observable<boolean> {
    return this.guard.getPermissionValidity(group);
  }

  /**
   * Runs the guard's check first and ignores its value and its error; the store is read only after
   * the check has completed. Then it follows the store for as long as the caller stays subscribed.
   * A validity of null emits nothing, and neither does false with an error, but true is emitted
   * even with an error.
   */
  hasValidPermission(group: PermissionGroupId): Observable<boolean> {
    return concat(
      this.validatePermission(group).pipe(
        ignoreElements(),
        catchError(() => EMPTY),
      ),
      this.store.select(getPermissionState(group)).pipe(
        filter(({ isValid, error }) => isValid !== null && (isValid || !error)), // a failed request doesn't mean no
        map(({ isValid }) => isValid === true),
        distinctUntilChanged(),
      ),
    );
  }

  genericPermissionModalClosed(): Observable<boolean> {
    return this.store.select(isGenericPermissionModalClosed);
  }

  hasReconfirmedPermission(group: PermissionGroupId): Observable<boolean> {
    return this.store.select(hasReconfirmedGenericPermission(group));
  }

  closePermissionModal(): void {
    this.store.dispatch(CloseGenericPermissionModal());
  }
}

@NgModule({ providers: [PermissionsApiService] })
export class PermissionsApiModule {
  /**
   * Registration is a side effect of creating the module, so it has to be instantiated before a
   * feature application asks for the API.
   */
  constructor() {
    inject(ApiRegistrationService).registerApi(PERMISSIONS_API, inject(PermissionsApiService));
  }
}
