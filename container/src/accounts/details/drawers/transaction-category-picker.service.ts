import { inject, Injectable } from '@angular/core';
import { PressService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { Store } from '@ngrx/store';
import { map, type Observable, of, Subject, take } from 'rxjs';
import {
  type Category,
  getTransactionsState,
  type TransactionCategoryPicker,
  type TransactionEntity,
} from '../../contract';
import { getDetectedCategories } from './detected-categories';

/** Opens the drawer in which the customer chooses a category. */
@Injectable({ providedIn: 'root' })
export class TransactionCategoryPickerService implements TransactionCategoryPicker {
  private readonly overlays = inject(Overlays);
  private readonly presses = inject(PressService);
  private readonly store = inject(Store);

  openTransactionCategoryPicker(transactions: readonly TransactionEntity[]): Observable<Category> {
    return this.open(transactions, 'medium');
  }

  openTransactionCategoryPickerMulti(
    transactions: readonly TransactionEntity[],
    onSelect: (category: Category) => void,
  ): Observable<Category> {
    return this.open(transactions, 'full-height', onSelect);
  }

  private open(
    selectedTransactions: readonly TransactionEntity[],
    size: 'medium' | 'full-height',
    onSelect?: (category: Category) => void,
  ): Observable<Category> {
    const chosen = new Subject<Category>();
    const [transaction, second] = selectedTransactions;
    const detectedCategoriesSorted$ = second
      ? of([])
      : this.store.select(getTransactionsState).pipe(
          map((state) => getDetectedCategories(transaction, state)),
          take(1),
        );
    const categorySelectedCallback = (category: Category) => {
      onSelect?.(category);
      chosen.next(category);
    };
    void this.presses.unlessCustomerLeft(import('./category-picker-drawer.component')).then((drawer) => {
      if (!drawer) return;
      this.overlays.showModal({
        component: drawer.CategoryPickerDrawerComponent,
        flavor: 'drawer',
        size,
        componentProps: { selectedTransactions, detectedCategoriesSorted$, categorySelectedCallback },
      });
    });
    return chosen;
  }
}
