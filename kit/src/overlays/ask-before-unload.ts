import { DestroyRef, DOCUMENT, inject } from '@angular/core';

/**
 * Has the browser ask whoever reloads or closes the page while `isUnderWay`: he has ordered something, and would never hear
 * what came of it. Asks no longer once the caller is destroyed.
 */
export function askBeforeUnload(isUnderWay: () => boolean): void {
  const { defaultView } = inject(DOCUMENT);
  const ask = (event: Event) => {
    if (isUnderWay()) event.preventDefault();
  };
  defaultView?.addEventListener('beforeunload', ask);
  inject(DestroyRef).onDestroy(() => defaultView?.removeEventListener('beforeunload', ask));
}
