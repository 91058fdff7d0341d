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

/**
 * If the customer has consented but the bank's answer was lost, the bank may have the consent. Withdraws it when he
 * leaves the question.
 */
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
