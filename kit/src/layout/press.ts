import { DestroyRef, Directive, ElementRef, inject, NgZone, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, fromEvent, merge, takeUntil, timer } from 'rxjs';

const HOLD = 500;
/** A finger never rests quite still. */
const TOLERANCE = 10;
const ENDS = ['pointerup', 'pointercancel', 'pointerleave', 'keyup', 'blur'];

/** Tells when the element has been held for half a second, by Space as well; the `click` on release still comes. */
@Directive({ selector: '[kitPress]', host: { class: 'kit-press' } })
export class KitPress {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly zone = inject(NgZone);
  private readonly destroyRef = inject(DestroyRef);

  readonly kitPress = output<void>();

  constructor() {
    // A list has thousands of these: all else waits until one is held, and the app looks for changes only then.
    this.zone.runOutsideAngular(() => {
      this.host.addEventListener('pointerdown', (event) => {
        if (event.button === 0 && event.isPrimary) this.hold(event);
      });
      this.host.addEventListener('keydown', (event) => {
        if (event.key === ' ' && !event.repeat) this.hold(event);
      });
    });
  }

  private hold(start: PointerEvent | KeyboardEvent): void {
    const movedAway = fromEvent<PointerEvent>(this.host, 'pointermove').pipe(
      filter(
        ({ clientX, clientY }) =>
          'clientX' in start && Math.hypot(clientX - start.clientX, clientY - start.clientY) > TOLERANCE,
      ),
    );
    const ended = merge(movedAway, ...ENDS.map((name) => fromEvent(this.host, name)));
    timer(HOLD)
      .pipe(takeUntil(ended), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.zone.run(() => this.kitPress.emit()));
    // Keeps back the menu that a phone's browser would open at the same moment.
    if ('pointerType' in start && start.pointerType === 'touch')
      fromEvent(this.host, 'contextmenu')
        .pipe(takeUntil(ended))
        .subscribe((event) => event.preventDefault());
  }
}
