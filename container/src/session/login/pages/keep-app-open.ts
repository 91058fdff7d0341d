import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Platform } from '@ionic/angular';
import { EMPTY, Observable, switchMap } from 'rxjs';

/** Comes before the handler that leaves the app, and after those of pages and overlays. */
const BEFORE_EXIT = 2;

/** While `isNeeded$` says so, the phone's back key does not close the app from a page with nowhere to go back to. */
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
