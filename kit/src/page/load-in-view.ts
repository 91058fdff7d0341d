import { DOCUMENT, effect, ElementRef, inject, type Signal, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { combineLatest, distinctUntilChanged, filter, fromEvent, map, skip, startWith } from 'rxjs';
import { pageVisibility } from './page-visibility';

/**
 * Calls `load` when the component is created, when `subject` changes (such as the account in the address), and each
 * time the page becomes visible again: by "back", the tab bar, the menu, a change of browser tab, or after sleep.
 * `load` should keep the old data and the customer's choices on screen until the new data arrives.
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
