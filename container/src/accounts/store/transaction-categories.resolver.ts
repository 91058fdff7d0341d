import { inject, Injectable } from '@angular/core';
import type { Resolve } from '@angular/router';
import { Store } from '@ngrx/store';
import { TransactionCategoryActions } from '../contract';

/** Has the categories read while a page that needs them is being opened. */
@Injectable({ providedIn: 'root' })
export class TransactionCategoriesResolver implements Resolve<void> {
  private readonly store = inject(Store);

  resolve(): void {
    this.store.dispatch(TransactionCategoryActions.requestTransactionCategories());
  }
}
