import { computed, inject, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { ModalRef } from '@tx-q7700/kit';
import type { WealthItem } from '../contract';

/** The values that the modal of an existing item is opened with. */
export interface EditorInput {
  wealthItem: WealthItem;
  isDebt: boolean;
}

/** Undefined while an item is added. */
export const injectEditorInput = () => inject(ModalRef).componentProps as EditorInput | undefined;

/** For an existing item the modal's input decides; for a new item the query parameter `isDebt`. */
export function injectIsDebt(): Signal<boolean> {
  const input = injectEditorInput();
  const parameters = toSignal(inject(ActivatedRoute).queryParams);
  return computed(() => (input ? input.isDebt : parameters()?.['isDebt'] === 'true'));
}
