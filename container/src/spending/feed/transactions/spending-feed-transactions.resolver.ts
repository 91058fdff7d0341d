import { inject, Injectable } from '@angular/core';
import type { ActivatedRouteSnapshot, Resolve } from '@angular/router';
import { Store } from '@ngrx/store';
import { CATEGORY_ID_PARAMETER } from '../../../accounts/contract';
import { SpendingFeedTransactionsActions } from '../../data/contract';

/** Has a category's transactions loaded while their page is already being opened. */
@Injectable({ providedIn: 'root' })
export class SpendingFeedTransactionsResolver implements Resolve<void> {
  private readonly store = inject(Store);

  resolve({ params }: ActivatedRouteSnapshot): void {
    this.store.dispatch(
      SpendingFeedTransactionsActions.initialize({
        categoryId: params[CATEGORY_ID_PARAMETER],
        selectedMonth: { monthIndex: Number(params['month']), year: Number(params['year']) },
      }),
    );
  }
}
