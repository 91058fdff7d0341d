import { DOCUMENT, inject, Injectable, NgZone } from '@angular/core';
import { Store } from '@ngrx/store';
import { filter, take } from 'rxjs';
import { AppStateSelectors } from './contract';

/** Selects what the kit shows while something loads, but for the small spinners beside content. */
const LOADING = '.kit-spinner:not(.sm, .xs), .kit-placeholder, [aria-busy="true"]';
/** After this time the page itself shows what it still waits for. */
const LIMIT_MS = 3000;
const LOOK_MS = 50;

/** The mark that the entry page shows; it goes when the first page has its content, so nothing else loads in between. */
@Injectable({ providedIn: 'root' })
export class StartMarkService {
  private readonly document = inject(DOCUMENT);
  private readonly isInitialized$ = inject(Store).select(AppStateSelectors.isInitialized);
  private readonly zone = inject(NgZone);

  /** Puts the mark above the pages and below the overlays: a guard may ask something before the first page stands. */
  keepIn(app: HTMLElement): void {
    const mark = this.document.querySelector<HTMLElement>('.start-up');
    if (!mark) return;
    // An animation begins anew where its element is moved.
    const turns = () => mark.getAnimations?.({ subtree: true }) ?? [];
    const times = turns().map(({ currentTime }) => currentTime);
    app.append(mark);
    turns().forEach((turn, index) => (turn.currentTime = times[index]));

    this.isInitialized$.pipe(filter(Boolean), take(1)).subscribe(() =>
      this.zone.runOutsideAngular(() => {
        const end = Date.now() + LIMIT_MS;
        const look = () => {
          if (hasContent(app.querySelector('ion-router-outlet')) || Date.now() > end) mark.remove();
          else setTimeout(look, LOOK_MS);
        };
        setTimeout(look, LOOK_MS);
      }),
    );
  }
}

/**
 * A page that has yet to learn what it will show has its heading alone. What stands beside or below the rest may follow, and
 * says so by `data-may-follow`.
 */
function hasContent(pages: Element | null): boolean {
  const body = pages?.querySelector('.kit-page-body') ?? pages?.querySelector('.ion-page:not(:has(ion-router-outlet))');
  const loading = [...(pages?.querySelectorAll(LOADING) ?? [])];
  return !!body?.textContent?.trim() && loading.every((part) => part.closest('[data-may-follow]'));
}
