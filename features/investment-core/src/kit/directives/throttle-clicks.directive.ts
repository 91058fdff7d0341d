import { DestroyRef, Directive, ElementRef, inject, input, type OnInit, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subject, throttleTime } from 'rxjs';

/** Lets one click through, then none for a while. */
@Directive({ selector: '[cx3ThrottleClicks]' })
export class ThrottleClicksDirective implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly clicks = new Subject<Event>();

  /** In milliseconds, for as long as the element stands. */
  readonly cx3ThrottleClicks = input(500, { transform: (value: number | '') => value || 500 });
  readonly throttledClick = output<Event>();

  constructor() {
    // Angular joins its own listeners of an element into one: only an earlier one can keep a click from the page.
    inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.addEventListener('click', (event) => {
      event.preventDefault();
      event.stopImmediatePropagation();
      this.clicks.next(event);
    });
  }

  ngOnInit(): void {
    this.clicks
      .pipe(throttleTime(this.cx3ThrottleClicks()), takeUntilDestroyed(this.destroyRef))
      .subscribe((event) => this.throttledClick.emit(event));
  }
}
