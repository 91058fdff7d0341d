import { Directive, input, output } from '@angular/core';

/** In milliseconds: how long a tap lasts at most, and how soon the next one has to follow. */
const TAP = 400;

/** A door for testers: several quick taps or clicks in a row. */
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

  /** The browser makes a click of each tap too, which must not count twice. */
  protected onClick({ detail }: MouseEvent): void {
    const isTap = performance.now() - this.lastTap < TAP;
    if (!isTap && detail === this.tapThreshold()) this.tapsReached.emit();
  }
}
