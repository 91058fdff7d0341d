import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Platform } from '@ionic/angular';
import { type Action, Store } from '@ngrx/store';
import { delay, filter, map, Subject, switchMap, take, takeUntil } from 'rxjs';
import { FeatureHintId, selectFeatureHint } from '../../../start-page/contract';
import { TransactionFeatureHintActions as Hints } from '../../contract';

const DELAY = 1000;

/** Shows the hints of the details page, each only once and a moment after it becomes useful. */
@Injectable()
export class TransactionDetailsHints {
  private readonly isNative = inject(Platform).is('hybrid');
  private readonly store = inject(Store);
  private readonly left = new Subject<void>();
  private readonly offers = new Subject<{ id: FeatureHintId; show: Action }>();

  constructor() {
    this.offers
      .pipe(
        switchMap(({ id, show }) =>
          this.store.select(selectFeatureHint(id)).pipe(
            filter((hint) => !!hint?.showFeatureHint),
            take(1),
            delay(DELAY),
            map(() => show),
            takeUntil(this.left),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((show) => this.store.dispatch(show));
  }

  offerUncertainCategory(): void {
    this.offers.next({ id: FeatureHintId.UncertainCategory, show: Hints.showUncertainCategoryFeatureHint() });
  }

  /** Does nothing in a browser, because only a phone can be turned. */
  offerRotateDevice(): void {
    if (!this.isNative) return;
    this.offers.next({ id: FeatureHintId.RotateDevice, show: Hints.showRotateDeviceFeatureHint() });
  }

  leave(): void {
    this.left.next();
  }
}
