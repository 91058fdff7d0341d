import { DestroyRef, Directive, ElementRef, inject, NgZone, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, fromEvent, merge, takeUntil, timer } from 'rxjs';

const HOLD = 500;
/** In px: a finger always moves a little. */
const TOLERANCE = 10;
const ENDS = ['pointerup', 'pointercancel', 'pointerleave', 'keyup', 'blur'];

/**
 * Emits when the element has been pressed for half a second, by pointer or Space. The `click` on release still fires.
 */
@Directive({ selector: '[kitPress]', host: { class: 'kit-press' } })
export class KitPress {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly zone = inject(NgZone);
  private readonly destroyRef = inject(DestroyRef);

  readonly kitPress = output<void>();

  constructor() {
    // A list can contain thousands of these. The other listeners are added only while an element is pressed, and change
    // detection runs only when `kitPress` emits.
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
    // Prevents the browser's own menu, which phones open after a long press.
    if ('pointerType' in start && start.pointerType === 'touch')
      fromEvent(this.host, 'contextmenu')
        .pipe(takeUntil(ended))
        .subscribe((event) => event.preventDefault());
  }
}
