/*
 * Waits for the right moment to show each hint and then dispatches its action to the store. The
 * page calls enter when it opens and leave when it closes; leaving cancels hints that are still
 * waiting, and entering again starts new waits. A hint becomes due through the state, and its
 * pause starts only then.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Platform } from '@ionic/angular';
import { type Action, Store } from '@ngrx/store';
import {
  combineLatest,
  delay,
  filter,
  identity,
  type MonoTypeOperatorFunction,
  type Observable,
  Subject,
  switchMap,
  take,
  takeUntil,
} from 'rxjs';
import { FeatureHintId, selectFeatureHint } from '../../start-page/contract';
import { getSelectedAccount, TransactionFeatureHintActions } from '../contract';
import { getHasFeatureHintBeenShown, getHasToggledBalanced } from '../store/selectors';

const DELAY = 7000;
/**
 * In milliseconds, counted from the toggle: a balance toggled 10 s after entry brings the hint at
 * 13 s. If it was toggled before the hint became due, the pause starts when it is due.
 */
const DELAY_AFTER_BALANCED = 3000;

/** Shows hints about the list when the page has been open for a while. */
@Injectable()
export class TransactionListHints {
  private readonly destroyRef = inject(DestroyRef);
  private readonly isNative = inject(Platform).is('hybrid');
  private readonly store = inject(Store);
  private readonly left = new Subject<void>();

  enter(): void {
    const { EditViewSettings, MultiSelectTransactionList, SwipeToBalanced } = FeatureHintId;
    const hints = TransactionFeatureHintActions;
    this.show(EditViewSettings, DELAY, hints.showEditListViewFeatureHint());
    this.show(MultiSelectTransactionList, DELAY, hints.showMultiSelectTransactionListFeatureHint());
    // The swipe hint below is only for the hybrid app, so in a browser just the first two are set
    // up.
    if (!this.isNative) return;
    const hasToggledBalanced = this.store.select(getHasToggledBalanced).pipe(filter(Boolean));
    this.show(SwipeToBalanced, DELAY_AFTER_BALANCED, hints.showSwipeBalanceToggleFeatureHint(), (due) =>
      due.pipe(switchMap(() => hasToggledBalanced)),
    );
  }

  leave(): void {
    this.left.next();
  }

  private show(
    id: FeatureHintId,
    pause: number,
    action: Action,
    condition: MonoTypeOperatorFunction<boolean> = identity,
  ): void {
    // The order matters. take(1) before delay fixes the moment, so later state changes neither
    // repeat nor postpone the hint, and takeUntil after delay also stops one whose pause is
    // running.
    this.whenDue(id)
      .pipe(condition, take(1), delay(pause), takeUntil(this.left), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.store.dispatch(action));
  }

  /**
   * Emits true while an account of the bank itself is selected, no hint has been shown and this
   * one is enabled. This is not checked again after the pause.
   */
  private whenDue(id: FeatureHintId): Observable<boolean> {
    return combineLatest([
      this.store.select(getSelectedAccount),
      this.store.select(getHasFeatureHintBeenShown),
      this.store.select(selectFeatureHint(id)),
    ]).pipe(
      filter(
        ([account, hasBeenShown, hint]) =>
          !!account && !account.isExternalAccount && !hasBeenShown && !!hint?.showFeatureHint,
      ),
      switchMap(() => [true]),
    );
  }
}
