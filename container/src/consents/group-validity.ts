import { computed, inject, type Signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { getPermissionValidities, type PermissionGroupId } from './contract';

/** Whether a consent is valid; false until that is known. */
export function groupValidity(group: Signal<PermissionGroupId>): Signal<boolean> {
  const validities = inject(Store).selectSignal(getPermissionValidities);
  return computed(() => validities()[group()] === true);
}
