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

/** Leaving the question takes back a yes whose answer got lost: the bank may have the consent all the same. */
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
