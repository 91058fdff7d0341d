/*
 * Waits until the customer's choices in the store and the caller's date are complete, then builds
 * one request from them and dispatches it. The answer doesn't come back to the caller: it is read
 * through `getClearingTimeOptions`.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { combineLatest, filter, type Observable, take } from 'rxjs';
import { isDefined } from '../../core';
import {
  clearingTimeOptionsRequest,
  getAmount,
  getDestinationAccount,
  getSelectedSourceAccountListItem,
} from './contract';
import { toDestinationReference, toSourceReference, toWireDate } from './records';

@Injectable({ providedIn: 'root' })
export class ClearingTimeOptionsUtil {
  private readonly store = inject(Store);

  /** Loads the clearing times once, as soon as the amount, both accounts and the date are chosen. */
  requestClearingTimeOptions(date$: Observable<Date | null | undefined>, showToastOnError = false): void {
    // `combineLatest` emits only when all four have a value, in whatever order they arrive.
    // `take(1)` then ends all four subscriptions, so a later change of amount sends nothing until
    // this method is called again.
    combineLatest([
      this.store.select(getAmount).pipe(filter(isDefined)),
      this.store.select(getSelectedSourceAccountListItem).pipe(filter(isDefined)),
      this.store.select(getDestinationAccount).pipe(filter(isDefined)),
      date$.pipe(filter(isDefined)),
    ])
      .pipe(take(1))
      .subscribe(([amount, account, destinationAccount, date]) => {
        const source = toSourceReference(account);
        const destination = toDestinationReference(destinationAccount);
        const request = { amount, source, destination, date: toWireDate(date) };
        this.store.dispatch(clearingTimeOptionsRequest({ request, showToastOnError }));
      });
  }
}
