import { DestroyRef, inject, type Signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import {
  type PermissionGroupId,
  SavePermissionsFailure,
  SavePermissionsSuccess,
  WithdrawPermissions,
} from './contract';

/** Nobody has said no to a consent that the bank may have: he who leaves the question now has changed his mind. */
export function withdrawLostYes(group: Signal<PermissionGroupId>): void {
  const store = inject(Store);
  let isYesLost = false;
  inject(Actions)
    .pipe(ofType(SavePermissionsSuccess, SavePermissionsFailure), takeUntilDestroyed())
    .subscribe((outcome) => {
      if (outcome.permissionGroup !== group()) return;
      isYesLost = outcome.type === SavePermissionsFailure.type && (isYesLost || outcome.isYesLost);
    });
  inject(DestroyRef).onDestroy(() => {
    if (isYesLost) store.dispatch(WithdrawPermissions({ permissionGroup: group() }));
  });
}
