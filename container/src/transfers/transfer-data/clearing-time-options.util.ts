/*
 * Collects the amount, both accounts and the date of a transfer and dispatches one request for
 * clearing time options from them. Three of the values come from the store and the date from the
 * caller; the answer comes back through the store, not through this method.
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

  /** Asks once how fast the money can get there, as soon as the customer has chosen all that it depends on. */
  requestClearingTimeOptions(date$: Observable<Date | null | undefined>, showToastOnError = false): void {
    // Emits once all four streams have given a defined value, in whatever order they come.
    // `take(1)` then ends the subscription, so a later change of amount, account or date needs a
    // new call.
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
