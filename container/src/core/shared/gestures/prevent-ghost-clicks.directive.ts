import { Directive, ElementRef, inject, type OnDestroy } from '@angular/core';

interface Point {
  readonly clientX: number;
  readonly clientY: number;
}

/** A click so near to the finger (in pixels) and so soon after it (in milliseconds) is a ghost click. */
const DISTANCE = 25;
const LIFETIME = 50;

/** After a long press, a phone's browser sends a click. It would press whatever has just appeared under the finger. */
@Directive({
  selector: '[tmqPreventGhostClicks]',
  host: { '(press)': 'forget()', '(pressup)': 'remember($event)' },
})
export class PreventGhostClicksDirective implements OnDestroy {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private points: Point[] = [];

  constructor() {
    this.host.addEventListener('click', this.stopGhost, true);
  }

  ngOnDestroy(): void {
    this.host.removeEventListener('click', this.stopGhost, true);
  }

  protected forget(): void {
    this.points = [];
  }

  protected remember(gesture: Event | { pointers: readonly Point[] }): void {
    if (!('pointers' in gesture)) return; // Not an event of the gesture library
    this.points.push(gesture.pointers[0]);
    setTimeout(() => this.points.shift(), LIFETIME);
  }

  private readonly stopGhost = (click: MouseEvent): void => {
    const isGhost = this.points.some(
      ({ clientX, clientY }) =>
        Math.abs(click.clientX - clientX) < DISTANCE && Math.abs(click.clientY - clientY) < DISTANCE,
    );
    if (!isGhost) return;
    click.preventDefault();
    click.stopPropagation();
  };
}
