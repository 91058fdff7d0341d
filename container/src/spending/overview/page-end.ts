import { DestroyRef, inject } from '@angular/core';
import { type Action, Store } from '@ngrx/store';
import { selectUrl } from '../../core/contract';

/**
 * Tells the store that a page has ended, which is so only once the way back from it has been shown. Whoever has hurried
 * on to another page of its kind meanwhile, also below `address`, needs what the store has loaded by then.
 */
export function tellPageEnd(address: string, end: Action): void {
  const store = inject(Store);
  inject(DestroyRef).onDestroy(() => {
    if (!store.selectSignal(selectUrl)()?.includes(address)) store.dispatch(end);
  });
}
