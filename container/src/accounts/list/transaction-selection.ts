/*
 * Keeps the selected transactions in one signal and derives their sum and the permission to change
 * their category from it, so toggling a row updates both. The store owns the editing mode: the
 * bulk actions dispatch to it, and the selection is emptied when the store reports that editing
 * has ended. Destroying the service ends a running edit too.
 */
import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { filter } from 'rxjs';
import {
  getIsEditingTransactions,
  TransactionCategoryActions,
  type TransactionEntity,
  TransactionsListActions,
} from '../contract';
import { sumByCurrency } from '../enrichment/sum-by-currency';

/** The transactions that the customer has selected in an account's list, and the actions for all of them. */
@Injectable()
export class TransactionSelection {
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);

  readonly isEditing = this.store.selectSignal(getIsEditingTransactions);
  /** The selected transactions by their ids. */
  readonly selectedTransactions = signal<ReadonlyMap<string, TransactionEntity>>(new Map());
  private readonly transactions = computed(() => [...this.selectedTransactions().values()]);
  readonly selectedAmount = computed(() => sumByCurrency(this.transactions().map(({ amount }) => amount)));
  /**
   * False for an empty selection, and a single split transaction or split part is enough to make
   * it false for the whole selection.
   */
  readonly canChangeCategory = computed(
    () =>
      this.transactions().length > 0 &&
      !this.transactions().some(({ category }) => category?.isSplit || category?.isSplitChild),
  );

  constructor() {
    // Something other than this page's buttons may also end the selection.
    this.store
      .select(getIsEditingTransactions)
      .pipe(
        filter((isEditing) => !isEditing),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.selectedTransactions.set(new Map()));
    // The editing mode lives in the store and would otherwise still be on after the list is gone.
    inject(DestroyRef).onDestroy(() => {
      if (this.isEditing()) this.store.dispatch(TransactionsListActions.stopEditTransactions());
    });
  }

  toggle(transaction: TransactionEntity): void {
    this.selectedTransactions.update((selected) => {
      // A copy is needed, because a signal that gets the same Map back sees no change.
      const next = new Map(selected);
      // Map.delete returns false when the id was absent, so one call both removes a selected row
      // and tells when to add it.
      if (!next.delete(transaction.id)) next.set(transaction.id, transaction);
      return next;
    });
  }

  onReconcileSelectedTransactions(): void {
    // Read before the reset below, which leads to an empty selection.
    const transactions = this.transactions();
    this.telemetry.trackUserAction({
      type: 'cx5_transaction_list_balance_bulk_toggled',
      bulkSize: transactions.length,
    });
    this.store.dispatch(
      TransactionsListActions.updateMultiTransactionsBalancedRequest({ balanced: true, transactions }),
    );
    this.resetMultiSelectionAndCloseFooter();
  }

  onChangeCategorySelectedTransactions(): void {
    this.store.dispatch(
      TransactionCategoryActions.openTransactionCategoryPickerMultiSelect({
        selectedTransactions: this.transactions(),
        // The rows stay selected until the picker calls this.
        onChangeCategory: () => this.resetMultiSelectionAndCloseFooter(),
      }),
    );
  }

  /**
   * Only ends the editing mode; the subscription in the constructor then clears the map.
   */
  resetMultiSelectionAndCloseFooter(): void {
    this.store.dispatch(TransactionsListActions.stopEditTransactions());
  }
}
