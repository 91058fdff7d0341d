/*
 * Handles what the customer does in a single row and passes it on as store actions. The row's own
 * data comes in as an input, while everything shared by the whole list, such as the account, the
 * search input and the postings being balanced, is read from the surrounding
 * `AccountRowsDirective`. A click either opens the details or changes the shared selection,
 * depending on whether the list is being edited. Both ways of marking a transaction as balanced
 * end in the same guarded method.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitEmptyState, KitFailed, KitSpinner } from '@tx-q7700/kit';
import { Go } from '../../core/contract';
import {
  type Account,
  type AccountPart,
  isBookedKind,
  type TransactionEntity,
  type TransactionListItem,
  TransactionListItemType,
  TransactionSearchActions,
  TransactionsListActions,
  TransactionsSummaryActions,
} from '../contract';
import { AccountHeaderComponent } from './account-header.component';
import { AccountRowsDirective } from './account-rows.directive';
import { MeasuredDirective } from './measured.directive';
import type { BalanceToggle } from './rows/balanced-button.component';
import { TransactionListVsItemComponent } from './rows/transaction-list-vs-item.component';
import { TransactionsSummaryComponent } from './search/transactions-summary.component';
import { TransactionSelection } from './transaction-selection';
import { UpcomingTransactionMonthsComponent } from './upcoming-transaction-months.component';

/**
 * The `Record` type makes a new `AccountPart` a compile error until it has a translation key here.
 */
const partNames: Readonly<Record<AccountPart, string>> = {
  account: 'micro.transactions.missing.account',
  booked: 'micro.transactions.missing.booked',
  reserved: 'micro.transactions.missing.reserved',
  upcoming: 'micro.transactions.missing.upcoming',
};

/** Shows one row of an account's list, of any type, and handles its actions. */
@Component({
  selector: 'tmq-account-row',
  imports: [
    AccountHeaderComponent,
    AmountPipe,
    KitButton,
    KitEmptyState,
    KitFailed,
    KitSpinner,
    MeasuredDirective,
    TransactionListVsItemComponent,
    TransactionsSummaryComponent,
    TranslatePipe,
    UpcomingTransactionMonthsComponent,
  ],
  templateUrl: './account-row.component.html',
  styleUrl: './account-row.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountRowComponent {
  private readonly location = inject(Location);
  private readonly selection = inject(TransactionSelection);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  /**
   * Comes from the viewport around the row, so creating this component outside a `tmqAccountRows`
   * element fails.
   */
  protected readonly rows = inject(AccountRowsDirective);

  readonly item = input.required<TransactionListItem>();

  /**
   * Templates can reach members of the class but not imports, so the enum is exposed here.
   */
  protected readonly type = TransactionListItemType;

  /** The parts of the page that could not be loaded, as words for the middle of a sentence. */
  protected readonly missing = computed(() => {
    // The names must be translated before they are joined, because the list format only adds the
    // separators.
    const names = this.rows.missingParts().map((part) => this.translate.instant(partNames[part]));
    // With Danish, three names A, B and C become "A, B og C". No missing parts give an empty
    // string.
    return new Intl.ListFormat(this.translate.getCurrentLang() ?? 'da').format(names);
  });

  protected onReload({ publicId }: Account): void {
    this.store.dispatch(TransactionsListActions.transactionsUpdated({ accountIds: [publicId] }));
  }

  protected onReloadSummary({ publicId }: Account): void {
    // Read at the moment of the click, so the summary is requested for the search the store holds
    // now.
    const input = this.rows.searchInput();
    this.store.dispatch(TransactionsSummaryActions.transactionsSummaryRequest({ input, publicId }));
  }

  protected onCloseSearch(): void {
    this.store.dispatch(TransactionSearchActions.clearSearchTransactions());
  }

  protected onEditSearch(): void {
    this.store.dispatch(TransactionSearchActions.editSearchTransactions());
  }

  protected onExpandUpcomingTransactions(): void {
    this.store.dispatch(TransactionsListActions.expandUpcomingTransactions());
  }

  protected onCollapseUpcomingTransactions(): void {
    this.store.dispatch(TransactionsListActions.collapseUpcomingTransactions());
  }

  protected onTransactionClick(transaction: TransactionEntity, isEditingTransactions: boolean): void {
    if (isEditingTransactions) {
      // `canBeSelected` is declared below the class, which works because it is first used on a
      // click, after the module has been evaluated. A transaction that can't be selected still
      // ends here, so a click never leaves the list during editing.
      if (canBeSelected(transaction)) this.selection.toggle(transaction);
      return;
    }
    // The id is encoded so that a slash in it can't split the path: `a/b` on an external account
    // gives `/details/a%2Fb/external`.
    const external = this.rows.list().account.isExternalAccount ? '/external' : '';
    const address = `/details/${encodeURIComponent(transaction.id)}${external}`;
    this.store.dispatch(Go.withRelativeUrl(address, this.location));
  }

  protected onTransactionLongPress(transaction: TransactionEntity, isEditingTransactions: boolean): void {
    // During editing a click already toggles the row, so a long press must not toggle it too.
    // External accounts are left out because the directive returns their items without selection
    // marks.
    if (isEditingTransactions || this.rows.list().account.isExternalAccount) return;
    // Selects first, so that editing starts with the pressed transaction already in the selection.
    this.selection.toggle(transaction);
    this.store.dispatch(TransactionsListActions.editTransactions());
  }

  protected onReconcile(transaction: TransactionEntity): void {
    // The new state is the opposite of the stored one, and a missing `balanced` counts as not
    // balanced, so it becomes true.
    this.toggleBalanced(transaction, !transaction.balanced);
  }

  protected onTransactionBalanced(transaction: TransactionEntity, { balanced }: BalanceToggle): void {
    // Here the button's event states the wanted value, so nothing is flipped.
    this.toggleBalanced(transaction, balanced);
  }

  /** Ignores the second click of a double click, which would remove the mark again. */
  private toggleBalanced(transaction: TransactionEntity, balanced: boolean): void {
    // Compares posting ids, not the transaction ids used for selection and for the details
    // address. Other transactions can still be marked while this one is in the list.
    if (this.rows.balancing().includes(transaction.postingId)) return;
    this.store.dispatch(
      TransactionsListActions.updateMultiTransactionsBalancedRequest({ balanced, transactions: [transaction] }),
    );
  }
}

/** Transactions that aren't booked have no checkbox, because they can't be marked or categorized. */
const canBeSelected = ({ inSync, type }: TransactionEntity) => isBookedKind(type) && !!inSync;
