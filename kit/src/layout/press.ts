import { Directive, ElementRef, inject, NgZone, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, fromEvent, merge, switchMap, takeUntil, timer } from 'rxjs';

const HOLD = 500;
/** A finger never rests quite still. */
const TOLERANCE = 10;

/** Tells when the element has been held for half a second, by Space as well; the `click` on release still comes. */
@Directive({ selector: '[kitPress]', host: { class: 'kit-press' } })
export class KitPress {
  readonly kitPress = output<void>();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const zone = inject(NgZone);
    const on = <T extends Event>(name: string) => fromEvent<T>(host, name);
    const held = merge(
      on<PointerEvent>('pointerdown').pipe(filter(({ button, isPrimary }) => button === 0 && isPrimary)),
      on<KeyboardEvent>('keydown').pipe(filter(({ key, repeat }) => key === ' ' && !repeat)),
    ).pipe(
      switchMap((start) => {
        const moved = on<PointerEvent>('pointermove').pipe(
          filter(({ clientX, clientY }) => {
            const { clientX: x, clientY: y } = start as PointerEvent;
            return Math.hypot(clientX - x, clientY - y) > TOLERANCE;
          }),
        );
        const ends = ['pointerup', 'pointercancel', 'pointerleave', 'keyup', 'blur'].map((name) => on(name));
        return timer(HOLD).pipe(takeUntil(merge(moved, ...ends)));
      }),
      takeUntilDestroyed(),
    );
    // A list has many of these: the app looks for changes only when one is really held.
    zone.runOutsideAngular(() => {
      held.subscribe(() => zone.run(() => this.kitPress.emit()));
      // On a phone the browser's own menu would come up at the same moment.
      host.addEventListener('contextmenu', (event) => {
        if ((event as PointerEvent).pointerType === 'touch') event.preventDefault();
      });
    });
  }
}
