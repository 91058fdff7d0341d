import { inject } from '@angular/core';
import { Actions } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { ModalRef } from '@tx-q7700/kit';
import { filter, firstValueFrom } from 'rxjs';
import { selectManipulatedItem, WealthActions } from '../contract';

const FAILURES: readonly string[] = [
  WealthActions.postWealthItemFailed.type,
  WealthActions.updateWealthItemFailed.type,
  WealthActions.deleteWealthItemFailed.type,
];

/**
 * Returns a function that sends a change and then closes the editor; it resolves to true. After a refusal the editor
 * stays open with what was typed. If the outcome is unknown the editor closes as well, because a second try could save
 * the item twice.
 */
export function injectItemChange(): (request: Action) => Promise<boolean> {
  const actions$ = inject(Actions);
  const modal = inject(ModalRef);
  const store = inject(Store);
  const itemUnderChange = store.selectSignal(selectManipulatedItem);
  let isUnderWay = false;

  return async (request) => {
    if (isUnderWay) return false;
    isUnderWay = true;
    // The stream completes without an action if the application is closed.
    const ended = firstValueFrom(actions$.pipe(filter(() => !itemUnderChange())), { defaultValue: undefined });
    store.dispatch(request);
    const end = await ended;
    isUnderWay = false;
    if (!end || FAILURES.includes(end.type)) return false;
    await modal.close();
    return true;
  };
}
