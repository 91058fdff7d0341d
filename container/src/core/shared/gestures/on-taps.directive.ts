import { Directive, input, output } from '@angular/core';

/** In milliseconds: the longest duration of a tap, and of the pause before the next one. */
const TAP = 400;

/** Emits after several quick taps or clicks. Opens hidden tools for testers. */
@Directive({
  selector: '[tmqOnTaps]',
  host: { '(touchstart)': 'onTouchStart()', '(touchend)': 'onTouchEnd()', '(click)': 'onClick($event)' },
})
export class OnTapsDirective {
  readonly tapThreshold = input(4, {
    alias: 'tmqOnTaps',
    transform: (threshold: number | string | undefined) => Number(threshold) || 4,
  });
  readonly tapsReached = output<void>();
  private touchStart?: number;
  private lastTap = -Infinity;
  private taps = 0;

  protected onTouchStart(): void {
    this.touchStart = performance.now();
  }

  protected onTouchEnd(): void {
    const now = performance.now();
    if (this.touchStart === undefined || now - this.touchStart >= TAP) return;
    this.taps = now - this.lastTap < TAP ? this.taps + 1 : 1;
    this.lastTap = now;
    if (this.taps === this.tapThreshold()) this.tapsReached.emit();
  }

  /** The browser adds a click to each tap, which must not count twice. */
  protected onClick({ detail }: MouseEvent): void {
    const isTap = performance.now() - this.lastTap < TAP;
    if (!isTap && detail === this.tapThreshold()) this.tapsReached.emit();
  }
}
