import { inject, Injectable } from '@angular/core';
import { Overlays } from '@tx-q7700/kit';
import { type Observable, Subject } from 'rxjs';
import type { Category, TransactionCategoryPicker, TransactionEntity } from '../../contract';

/** Opens the drawer in which the customer chooses a category. */
@Injectable({ providedIn: 'root' })
export class TransactionCategoryPickerService implements TransactionCategoryPicker {
  private readonly overlays = inject(Overlays);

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
    const categorySelectedCallback = (category: Category) => {
      onSelect?.(category);
      chosen.next(category);
    };
    void import('./category-picker-drawer.component').then(({ CategoryPickerDrawerComponent: component }) =>
      this.overlays.showModal({
        component,
        flavor: 'drawer',
        size,
        componentProps: { selectedTransactions, categorySelectedCallback },
      }),
    );
    return chosen;
  }
}
