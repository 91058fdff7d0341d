/*
 * Animates a number by writing formatted text straight into its host element, replacing what was
 * there. A change of either input cancels the running count and starts again from 0, until the
 * directive is destroyed.
 */
import { computed, Directive, ElementRef, inject, input } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { AmountService } from '@tx-q7700/corvelle-sdk';
import {
  animationFrames,
  concat,
  distinctUntilChanged,
  map,
  type Observable,
  of,
  switchMap,
  takeUntil,
  takeWhile,
} from 'rxjs';
import { DestroyService } from './destroy.service';

/** Shows an amount in kroner, counting up from 0. */
@Directive({ selector: '[countUp]', providers: [DestroyService] })
export class CountUpDirective {
  readonly count = input(0, { alias: 'countUp' });
  /** In milliseconds. */
  readonly duration = input(2000);

  constructor() {
    const amounts = inject(AmountService);
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Joins both inputs, so that changing them together starts one count and not two.
    const run = computed(() => ({ count: this.count(), duration: this.duration() }));
    toObservable(run)
      .pipe(
        switchMap(({ count, duration }) => countTo(count, duration)),
        distinctUntilChanged(),
        takeUntil(inject(DestroyService)),
      )
      .subscribe((amount) => {
        element.textContent = amounts.formatAmount({ amount, currencyCode: 'DKK' }, { digitsInfo: '1.0-0' });
      });
  }
}

function countTo(count: number, duration: number): Observable<number> {
  // With a count of 1000, half the duration gives 1 - 0.5³ = 0.875 and shows 875. A duration of 0
  // ends this part at once.
  const steps = animationFrames().pipe(
    map(({ elapsed }) => elapsed / duration),
    takeWhile((progress) => progress <= 1),
    map((progress) => Math.round(ease(progress) * count)),
  );
  // The frame that passes the end is dropped, so the exact count has to be added.
  return concat(steps, of(count));
}

/** Starts fast and slows down towards the end. */
function ease(progress: number): number {
  return 1 - (1 - progress) ** 3;
}
