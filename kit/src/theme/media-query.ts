import { DestroyRef, DOCUMENT, inject, type Signal, signal } from '@angular/core';

/** The only breakpoint. Style sheets have to write 768px. */
export const DESKTOP = '(min-width: 768px)';

/** Whether the window matches a media query. The signal changes with the window. */
export function mediaQuery(query: string): Signal<boolean> {
  const list = (inject(DOCUMENT).defaultView as Window).matchMedia(query);
  const matches = signal(list.matches);
  const follow = () => matches.set(list.matches);
  list.addEventListener('change', follow);
  inject(DestroyRef).onDestroy(() => list.removeEventListener('change', follow));
  return matches.asReadonly();
}
