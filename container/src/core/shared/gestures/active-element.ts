import { Directive, ElementRef, inject, InjectionToken } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import {
  distinctUntilChanged,
  fromEvent,
  map,
  merge,
  type Observable,
  of,
  repeat,
  share,
  startWith,
  switchMap,
  take,
  takeUntil,
  timer,
} from 'rxjs';

/**
 * Emits the element that the customer uses: the one with the focus or the last press. Emits null if the focus is lost.
 */
export const ACTIVE_ELEMENT_TOKEN = new InjectionToken<Observable<EventTarget | null>>(
  'An element that user is currently interacting with',
  { providedIn: 'root', factory: activeElement },
);

function activeElement(): Observable<EventTarget | null> {
  const window = inject(WINDOW_TOKEN);
  const { document } = window;
  const mouseDown$ = fromEvent<MouseEvent>(window, 'mousedown');
  const mouseUp$ = fromEvent<MouseEvent>(window, 'mouseup');
  const focusIn$ = fromEvent<FocusEvent>(window, 'focusin');
  const focusOut$ = fromEvent<FocusEvent>(window, 'focusout');

  const entered$ = focusIn$.pipe(
    switchMap((event) => {
      const element = event.composedPath()[0];
      const root = (element as Node).getRootNode();
      return root === document ? of(element) : focusWithin(root).pipe(startWith(element));
    }),
  );
  // Before a press moves the focus to an element, no element has it for a moment. This moment is ignored.
  const left$ = focusOut$.pipe(
    takeUntil(mouseDown$),
    repeat({ delay: () => mouseUp$ }),
    map(({ relatedTarget }) => relatedTarget),
  );
  const pressed$ = mouseDown$.pipe(
    switchMap(({ target }) =>
      document.activeElement === document.body
        ? of(target)
        : focusOut$.pipe(
            take(1),
            takeUntil(timer(0)),
            map(() => target),
          ),
    ),
  );
  return merge(entered$, left$, pressed$).pipe(distinctUntilChanged(), share());
}

/** The window gets no event if the focus moves inside a shadow root. */
function focusWithin(root: Node): Observable<EventTarget | null> {
  return merge(
    fromEvent<FocusEvent>(root, 'focusin').pipe(map(({ target }) => target)),
    fromEvent<FocusEvent>(root, 'focusout').pipe(map(({ relatedTarget }) => relatedTarget)),
  );
}

/** Emits at each focus or press whether it was inside the element. */
@Directive({ selector: '[activeZoneChange]' })
export class ActiveZoneDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly activeZoneChange = outputFromObservable(
    inject(ACTIVE_ELEMENT_TOKEN).pipe(map((element) => !element || this.host.contains(element as Node))),
  );
}
