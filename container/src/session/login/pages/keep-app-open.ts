import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Platform } from '@ionic/angular';
import { EMPTY, Observable, switchMap } from 'rxjs';

/** Runs before the handler that closes the app, and after the handlers of pages and overlays. */
const BEFORE_EXIT = 2;

/** While `isNeeded$` emits true, the phone's back key doesn't close the app, even if there is no previous page. */
export function keepAppOpen(isNeeded$: Observable<boolean>): void {
  const { backButton } = inject(Platform);
  const heldKey$ = new Observable<never>(() => backButton.subscribeWithPriority(BEFORE_EXIT, () => undefined));
  isNeeded$
    .pipe(
      switchMap((isNeeded) => (isNeeded ? heldKey$ : EMPTY)),
      takeUntilDestroyed(),
    )
    .subscribe();
}
