import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { filter } from 'rxjs';
import { selectVisible } from '../contract';

const DURATION = 1000;

/** Each chart is animated only the first time it is drawn after the customer has opened My finances. */
@Injectable({ providedIn: 'root' })
export class ChartAnimationService {
  private _animateValueDoughnut = true;
  private _animateDebtDoughnut = true;
  private _animateBarChart = true;

  constructor() {
    inject(Store)
      .select(selectVisible)
      .pipe(
        filter((visible) => visible === false),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.resetAnimations());
  }

  /** In milliseconds; 0 if this chart has been drawn before. Each call counts as a drawing. */
  doughnutAnimationDuration(isDebt: boolean): number {
    const isFirst = isDebt ? this._animateDebtDoughnut : this._animateValueDoughnut;
    if (isDebt) this._animateDebtDoughnut = false;
    else this._animateValueDoughnut = false;
    return isFirst ? DURATION : 0;
  }

  /** Works like `doughnutAnimationDuration`. */
  barChartAnimationDuration(): number {
    const isFirst = this._animateBarChart;
    this._animateBarChart = false;
    return isFirst ? DURATION : 0;
  }

  resetAnimations(): void {
    this._animateValueDoughnut = this._animateDebtDoughnut = this._animateBarChart = true;
  }
}
