import { DestroyRef, Directive, inject, output } from '@angular/core';

const HOLD = 500;
/** A finger never rests quite still. */
const TOLERANCE = 10;

/** Tells when the element has been held for half a second; the `click` on release still comes. */
@Directive({
  selector: '[kitPress]',
  host: {
    class: 'kit-press',
    '(pointerdown)': 'onPointerDown($event)',
    '(pointermove)': 'onPointerMove($event)',
    '(pointerup)': 'end()',
    '(pointercancel)': 'end()',
    '(pointerleave)': 'end()',
    '(keydown.space)': 'onKeyDown($event)',
    '(keyup.space)': 'end()',
    '(blur)': 'end()',
    '(contextmenu)': 'onContextMenu($event)',
  },
})
export class KitPress {
  private timer: ReturnType<typeof setTimeout> | undefined;
  private start = { x: 0, y: 0 };

  readonly kitPress = output<void>();

  constructor() {
    inject(DestroyRef).onDestroy(() => this.end());
  }

  protected onPointerDown(event: PointerEvent): void {
    if (event.button !== 0 || !event.isPrimary) return;
    this.start = { x: event.clientX, y: event.clientY };
    this.begin();
  }

  protected onPointerMove(event: PointerEvent): void {
    if (Math.hypot(event.clientX - this.start.x, event.clientY - this.start.y) > TOLERANCE) this.end();
  }

  protected onKeyDown(event: Event): void {
    if (!(event as KeyboardEvent).repeat) this.begin();
  }

  /** On a phone the browser's own menu would come up at the same moment. */
  protected onContextMenu(event: Event): void {
    if ((event as PointerEvent).pointerType === 'touch') event.preventDefault();
  }

  protected end(): void {
    clearTimeout(this.timer);
  }

  private begin(): void {
    this.end();
    this.timer = setTimeout(() => this.kitPress.emit(), HOLD);
  }
}
