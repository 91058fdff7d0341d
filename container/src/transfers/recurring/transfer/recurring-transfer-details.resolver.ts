import { inject, Injectable } from '@angular/core';
import type { ActivatedRouteSnapshot, Resolve } from '@angular/router';
import { Store } from '@ngrx/store';
import { getRecurringTransferDetails, getRecurringTransferDetailsRequest } from '../contract';

/** The page opens at once, and what was read before is not read again. */
@Injectable({ providedIn: 'root' })
export class RecurringTransferDetailsResolver implements Resolve<void> {
  private readonly store = inject(Store);

  resolve({ paramMap }: ActivatedRouteSnapshot): void {
    const paymentNo = paramMap.get('paymentNo') ?? '';
    if (this.store.selectSignal(getRecurringTransferDetails(paymentNo))()) return;
    this.store.dispatch(getRecurringTransferDetailsRequest({ paymentNo }));
  }
}
