import { DestroyRef, inject } from '@angular/core';
import { type Action, Store } from '@ngrx/store';
import { selectUrl } from '../../core/contract';

/**
 * Dispatches `end` when the page is destroyed, which happens only after the transition to the next page. If the next
 * page is of the same kind, its URL also includes `address`: then `end` isn't dispatched, because that page needs the
 * data in the store.
 */
export function dispatchOnPageEnd(address: string, end: Action): void {
  const store = inject(Store);
  inject(DestroyRef).onDestroy(() => {
    if (!store.selectSignal(selectUrl)()?.includes(address)) store.dispatch(end);
  });
}
