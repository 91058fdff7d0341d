import { inject, Injectable, NgModule } from '@angular/core';
import { Store } from '@ngrx/store';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { type PermissionModalResult, PERMISSIONS_API, type PermissionsApi } from '@tx-q7700/corvelle-sdk/host-apis';
import {
  concat,
  filter,
  first,
  firstValueFrom,
  ignoreElements,
  type Observable,
  queueScheduler,
  subscribeOn,
} from 'rxjs';
import {
  CloseGenericPermissionModal,
  type GenericPermissionModalOptions,
  GetPermission,
  getPermissionValidities,
  hasReconfirmedGenericPermission,
  isGenericPermissionModalClosed,
  isPermissionValid,
  OpenGenericPermissionModal,
  type PermissionGroupId,
} from './contract';
import { PermissionGuard } from './guards/permission.guard';

/** By this feature applications ask for consents. */
@Injectable()
export class PermissionsApiService implements PermissionsApi {
  private readonly guard = inject(PermissionGuard);
  private readonly store = inject(Store);

  checkPermission(group: PermissionGroupId): void {
    this.store.dispatch(GetPermission({ permissionGroup: group }));
  }

  getPermissions(): Observable<Readonly<Partial<Record<PermissionGroupId, boolean | null>>>> {
    return this.store.select(getPermissionValidities);
  }

  async openPermissionModal(options: GenericPermissionModalOptions): Promise<PermissionModalResult> {
    const group = options.permissionGroup;
    this.store.dispatch(OpenGenericPermissionModal(options));
    // Who asks while the store tells its news finds the modal still closed: the dispatch waits its turn, and goes first.
    await firstValueFrom(this.genericPermissionModalClosed().pipe(first(Boolean), subscribeOn(queueScheduler)));
    return {
      valid: await firstValueFrom(this.validatePermission(group)),
      reconfirmed: await firstValueFrom(this.hasReconfirmedPermission(group)),
    };
  }

  validatePermission(group: PermissionGroupId): Observable<boolean> {
    return this.guard.getPermissionValidity(group);
  }

  hasValidPermission(group: PermissionGroupId): Observable<boolean> {
    return concat(
      this.validatePermission(group).pipe(ignoreElements()),
      this.store.select(isPermissionValid(group)).pipe(filter((isValid) => isValid !== null)),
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
  constructor() {
    inject(ApiRegistrationService).registerApi(PERMISSIONS_API, inject(PermissionsApiService));
  }
}
