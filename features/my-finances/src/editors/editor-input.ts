import { computed, inject, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { ModalRef } from '@tx-q7700/kit';
import type { WealthItem } from '../contract';

/** What the modal of an existing item is opened with. */
export interface EditorInput {
  wealthItem: WealthItem;
  isDebt: boolean;
}

/** Undefined while an item is added. */
export const injectEditorInput = () => inject(ModalRef).componentProps as EditorInput | undefined;

/** An existing item tells it itself; while one is added, the address does. */
export function injectIsDebt(): Signal<boolean> {
  const input = injectEditorInput();
  const parameters = toSignal(inject(ActivatedRoute).queryParams);
  return computed(() => (input ? input.isDebt : parameters()?.['isDebt'] === 'true'));
}
