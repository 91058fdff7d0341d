import type { DestroyRef } from '@angular/core';

const FOCUSABLE = 'a[href], button:enabled, input:enabled, select, textarea, [tabindex]:not([tabindex="-1"])';

/**
 * Makes a scrollable area focusable if it contains nothing that can get the focus, so that the arrow keys scroll it.
 */
export function scrollByKey(scroller: HTMLElement, destroyed: DestroyRef): void {
  const update = () => {
    const isNeeded = scroller.scrollHeight > scroller.clientHeight && !scroller.querySelector(FOCUSABLE);
    if (isNeeded) scroller.tabIndex = 0;
    else scroller.removeAttribute('tabindex');
  };
  update();
  const content = new MutationObserver(update);
  content.observe(scroller, { childList: true, characterData: true, subtree: true });
  const room = globalThis.ResizeObserver && new ResizeObserver(update);
  room?.observe(scroller);
  destroyed.onDestroy(() => {
    content.disconnect();
    room?.disconnect();
  });
}
