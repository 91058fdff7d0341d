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

/** Decides which slide is active: each in turn, from the one that the customer has picked, while the page is in view. */
@Injectable({ providedIn: 'root' })
export class OnboardingSlideController {
  private readonly picks = inject(NumberBusService);
  private readonly isRunning$ = new BehaviorSubject(false);
  private readonly stopped$ = this.isRunning$.pipe(filter((isRunning) => !isRunning));
  private slides = Subscription.EMPTY;
  private index$: Observable<number> = EMPTY;
  private percentage$: Observable<number> = EMPTY;

  /** The slides then follow the page that calls this, no longer the one before. */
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
          // Meanwhile the customer may have picked another one.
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

  /** Late subscribers get the present slide at once. */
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

  /** The slides move on from the next pick. */
  start(): void {
    this.isRunning$.next(true);
  }

  stop(): void {
    this.isRunning$.next(false);
  }
}
