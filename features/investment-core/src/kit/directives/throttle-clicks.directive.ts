import { DestroyRef, Directive, inject, input, type OnInit, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subject, throttleTime } from 'rxjs';

/** Lets one click through, then none for a while. */
@Directive({ selector: '[cx3ThrottleClicks]', host: { '(click)': 'onClick($event)' } })
export class ThrottleClicksDirective implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly clicks = new Subject<Event>();

  /** In milliseconds, for as long as the element stands. */
  readonly cx3ThrottleClicks = input(500, { transform: (value: number | '') => value || 500 });
  readonly throttledClick = output<Event>();

  ngOnInit(): void {
    this.clicks
      .pipe(throttleTime(this.cx3ThrottleClicks()), takeUntilDestroyed(this.destroyRef))
      .subscribe((event) => this.throttledClick.emit(event));
  }

  protected onClick(event: Event): void {
    event.preventDefault();
    event.stopImmediatePropagation();
    this.clicks.next(event);
  }
}
