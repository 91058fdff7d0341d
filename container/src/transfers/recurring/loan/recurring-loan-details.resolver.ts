/*
 * Requests a loan's details while its route is being opened, unless the store already has them.
 * The resolver returns no stream, so the router has nothing to wait for.
 */
import { inject, Injectable } from '@angular/core';
import type { ActivatedRouteSnapshot, Resolve } from '@angular/router';
import { Store } from '@ngrx/store';
import { getRecurringLoanDetails, loadRecurringPaymentsLoanDetails } from '../contract';

/** The page opens at once, and what was read before is not read again. */
@Injectable({ providedIn: 'root' })
export class RecurringLoanDetailsResolver implements Resolve<void> {
  private readonly store = inject(Store);

  resolve({ paramMap }: ActivatedRouteSnapshot): void {
    const payload = { regNo: paramMap.get('regNo') ?? '', accountNo: paramMap.get('accountNo') ?? '' };
    // Only loaded details stop the request; an earlier failure does not.
    if (this.store.selectSignal(getRecurringLoanDetails(payload))()) return;
    this.store.dispatch(loadRecurringPaymentsLoanDetails({ payload }));
  }
}
