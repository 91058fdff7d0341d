/*
 * Focuses its field after the first render, unless `appFocus` is false. Inside a modal it first
 * waits for `presented`; elsewhere there is nothing to await.
 */
import { afterNextRender, booleanAttribute, DestroyRef, Directive, ElementRef, inject, input } from '@angular/core';
import { ModalRef } from '@tx-q7700/kit';

/** Focuses the first field of a screen when the modal has opened. */
@Directive({ selector: 'input[appFocus], textarea[appFocus]' })
export class FocusDirective {
  readonly appFocus = input(true, { transform: booleanAttribute });

  constructor() {
    const field = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const modal = inject(ModalRef, { optional: true });
    let timer: ReturnType<typeof setTimeout>;
    inject(DestroyRef).onDestroy(() => clearTimeout(timer));
    afterNextRender(async () => {
      if (!this.appFocus()) return;
      await modal?.presented;
      // `preventScroll` keeps the page from jumping to the field.
      timer = setTimeout(() => field.focus({ preventScroll: true }), 1);
    });
  }
}
