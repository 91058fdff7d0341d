import { DOCUMENT, inject, Injectable, NgZone } from '@angular/core';
import { Store } from '@ngrx/store';
import { filter, take } from 'rxjs';
import { AppStateSelectors } from './contract';

/** Matches what the kit shows while something is loading, except small spinners beside content. */
const LOADING = '.kit-spinner:not(.sm, .xs), .kit-placeholder, [aria-busy="true"]';
/** After this time, the page itself shows what is still loading. */
const LIMIT_MS = 3000;
const CHECK_INTERVAL_MS = 50;

/**
 * The logo that the entry page shows while the app starts. It is removed when the first page has its content, so that
 * the customer sees no other loading state in between.
 */
@Injectable({ providedIn: 'root' })
export class StartMarkService {
  private readonly document = inject(DOCUMENT);
  private readonly isInitialized$ = inject(Store).select(AppStateSelectors.isInitialized);
  private readonly zone = inject(NgZone);

  /**
   * Puts the logo above the pages and below the overlays, because a guard may ask something before the first page is
   * shown.
   */
  keepIn(app: HTMLElement): void {
    const mark = this.document.querySelector<HTMLElement>('.start-up');
    if (!mark) return;
    // Moving an element restarts its animation, so the current time is restored.
    const turns = () => mark.getAnimations?.({ subtree: true }) ?? [];
    const times = turns().map(({ currentTime }) => currentTime);
    app.append(mark);
    turns().forEach((turn, index) => (turn.currentTime = times[index]));

    this.isInitialized$.pipe(filter(Boolean), take(1)).subscribe(() =>
      this.zone.runOutsideAngular(() => {
        const end = Date.now() + LIMIT_MS;
        const checkContent = () => {
          if (hasContent(app.querySelector('ion-router-outlet')) || Date.now() > end) mark.remove();
          else setTimeout(checkContent, CHECK_INTERVAL_MS);
        };
        setTimeout(checkContent, CHECK_INTERVAL_MS);
      }),
    );
  }
}

/** Whether the page shows more than its heading. Elements with `data-may-follow` may still be loading. */
function hasContent(pages: Element | null): boolean {
  const body = pages?.querySelector('.kit-page-body') ?? pages?.querySelector('.ion-page:not(:has(ion-router-outlet))');
  const loading = [...(pages?.querySelectorAll(LOADING) ?? [])];
  return !!body?.textContent?.trim() && loading.every((part) => part.closest('[data-may-follow]'));
}
