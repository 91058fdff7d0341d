import { DOCUMENT, effect, ElementRef, inject, type Signal, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { combineLatest, distinctUntilChanged, filter, fromEvent, map, skip, startWith } from 'rxjs';
import { pageVisibility } from './page-visibility';

/**
 * Loads what a component shows: once it stands, whenever its subject changes (the account or card that the page's address
 * names), and each time it comes back into view by "back", tab bar or menu, by the browser's tab in front, or after sleep.
 * What is known stays in sight meanwhile, and what the customer has chosen since stays chosen.
 */
export function loadInView(load: () => void): void;
export function loadInView<T>(subject: Signal<T>, load: (subject: T) => void): void;
export function loadInView<T>(subject: Signal<T> | (() => void), load?: (subject: T) => void): void {
  const document = inject(DOCUMENT);
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const returns = signal(0);
  combineLatest([
    pageVisibility(host).pipe(startWith(true)),
    fromEvent(document, 'visibilitychange').pipe(
      map(() => !document.hidden),
      startWith(true),
    ),
  ])
    .pipe(
      map((isShown) => isShown.every(Boolean)),
      distinctUntilChanged(),
      skip(1),
      filter(Boolean),
      takeUntilDestroyed(),
    )
    .subscribe(() => returns.update((count) => count + 1));
  effect(() => {
    returns();
    if (!load) return untracked(subject as () => void);
    const about = (subject as Signal<T>)();
    untracked(() => load(about));
  });
}
