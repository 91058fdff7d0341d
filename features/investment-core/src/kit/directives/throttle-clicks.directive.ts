import { DestroyRef, Directive, ElementRef, inject, input, type OnInit, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subject, throttleTime } from 'rxjs';

/** Emits the first click, then ignores further clicks for some time. */
@Directive({ selector: '[cx3ThrottleClicks]' })
export class ThrottleClicksDirective implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly clicks = new Subject<Event>();

  /** The time in milliseconds. Later changes of this input have no effect. */
  readonly cx3ThrottleClicks = input(500, { transform: (value: number | '') => value || 500 });
  readonly throttledClick = output<Event>();

  constructor() {
    // Angular calls all its listeners of an element as one. To stop the click, this listener must be added before them.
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
