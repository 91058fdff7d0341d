import { inject, Injectable } from '@angular/core';
import {
  BehaviorSubject,
  EMPTY,
  filter,
  interval,
  map,
  mergeMap,
  type Observable,
  ReplaySubject,
  startWith,
  Subject,
  Subscription,
  switchMap,
  takeUntil,
  timer,
  withLatestFrom,
} from 'rxjs';
import { NumberBusService } from './number-bus.service';

/** Shows one slide after the other while the page is in view, starting with the one that the customer has selected. */
@Injectable({ providedIn: 'root' })
export class OnboardingSlideController {
  private readonly picks = inject(NumberBusService);
  private readonly isRunning$ = new BehaviorSubject(false);
  private readonly stopped$ = this.isRunning$.pipe(filter((isRunning) => !isRunning));
  private slides = Subscription.EMPTY;
  private index$: Observable<number> = EMPTY;
  private percentage$: Observable<number> = EMPTY;

  /** Starts again with the slides of a new page. The slides of the previous page stop. */
  initialize(slideCount: number, slideChangeIntervalMs: number, progressUpdatesPerSlide: number): void {
    const stepMs = slideChangeIntervalMs / progressUpdatesPerSlide;
    const index$ = new ReplaySubject<number>(1);
    const step$ = new Subject<number>();
    const after = (index: number) => (index + 1) % slideCount;

    this.slides.unsubscribe();
    this.slides = new Subscription();
    this.slides.add(this.picks.getNumbers().subscribe((index) => index$.next(index)));
    this.slides.add(
      step$
        .pipe(
          filter((step) => step === progressUpdatesPerSlide),
          withLatestFrom(index$, (_, index) => after(index)),
          mergeMap((next) =>
            timer(stepMs).pipe(
              map(() => next),
              takeUntil(this.stopped$),
            ),
          ),
          withLatestFrom(index$),
          // Ignores the change if the customer has selected another slide meanwhile.
          filter(([next, index]) => after(index) === next),
        )
        .subscribe(([next]) => index$.next(next)),
    );
    this.slides.add(
      this.picks
        .getNumbers()
        .pipe(
          switchMap(() =>
            interval(stepMs).pipe(
              map((tick) => tick + 1),
              startWith(0),
              takeUntil(this.stopped$),
            ),
          ),
          map((tick) => tick % (progressUpdatesPerSlide + 1)),
        )
        .subscribe((step) => step$.next(step)),
    );
    this.index$ = index$.asObservable();
    this.percentage$ = step$.pipe(map((step) => (step * 100) / progressUpdatesPerSlide));
  }

  /** New subscribers get the current slide at once. */
  get activeSlideIndex$(): Observable<number> {
    return this.index$;
  }

  get slideProgressionPercentage$(): Observable<number> {
    return this.percentage$;
  }

  changeSlideIndex(index: number): void {
    this.start();
    this.picks.changeNumber(index);
  }

  /** Allows the slides to change. They begin to do so when the next one is selected. */
  start(): void {
    this.isRunning$.next(true);
  }

  stop(): void {
    this.isRunning$.next(false);
  }
}
