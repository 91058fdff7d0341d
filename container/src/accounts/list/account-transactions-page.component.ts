/*
 * Connects the page of one account to the store. When the page comes into view, `load` dispatches
 * the requests, and their result returns through `listVM`, which `list` lets through only if it
 * belongs to this account. Until then `knownAccount` fills in from the known accounts, which the
 * effect in the constructor keeps up to date from the list. Refreshes asked for by the customer
 * take a separate, throttled path.
 */
import { CdkVirtualForOf, CdkVirtualScrollViewport } from '@angular/cdk/scrolling';
import { ChangeDetectionStrategy, Component, computed, DestroyRef, effect, inject, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  KitButton,
  KitCard,
  KitFooter,
  KitPage,
  KitPlaceholder,
  loadInView,
  TransactionListVirtualScrollStrategyDirective,
} from '@tx-q7700/kit';
import { Subject, type Subscription, throttleTime } from 'rxjs';
import { AccountsChangedService, ErrorDisplayComponent } from '../../core';
import {
  isInSearchMode,
  TransactionCategoryActions,
  TransactionListViewSettingsActions,
  TransactionSearchActions,
  TransactionsListActions,
} from '../contract';
import { AccountDetailsService, withAnswer } from '../requests/account-requests.service';
import { getShowsCategories, getTransactionListVM, getTransactionsError } from '../store/selectors';
import { AccountHeaderComponent } from './account-header.component';
import { AccountMenuComponent } from './account-menu.component';
import { AccountRowComponent } from './account-row.component';
import { AccountRowsDirective } from './account-rows.directive';
import { AccountSwitchingService } from './account-switching.service';
import { MultiselectActionsFooterComponent } from './category-list/multiselect-actions-footer.component';
import { KnownAccountsService, toAccount } from './known-accounts.service';
import { TransactionListHints } from './transaction-list-hints';
import { TransactionListService } from './transaction-list.service';
import { TransactionSelection } from './transaction-selection';

/**
 * In milliseconds.
 */
const REFRESH_PAUSE = 2000;

/** The page of an account with all its transactions. */
@Component({
  selector: 'tmq-account-transactions-page',
  imports: [
    AccountHeaderComponent,
    AccountMenuComponent,
    AccountRowComponent,
    AccountRowsDirective,
    CdkVirtualForOf,
    CdkVirtualScrollViewport,
    ErrorDisplayComponent,
    KitButton,
    KitCard,
    KitFooter,
    KitPage,
    KitPlaceholder,
    MultiselectActionsFooterComponent,
    TransactionListVirtualScrollStrategyDirective,
    TranslatePipe,
  ],
  providers: [TransactionListHints, TransactionSelection],
  templateUrl: './account-transactions-page.component.html',
  styles: `
    /* Rows show more when the list is wide. The container isn't the scrolling element, because Safari would forget
       the scroll position. */
    :host {
      container: transactions / inline-size;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountTransactionsPageComponent {
  private readonly details = inject(AccountDetailsService);
  private readonly known = inject(KnownAccountsService);
  private readonly route = inject(ActivatedRoute);
  private readonly store = inject(Store);
  private readonly switching = inject(AccountSwitchingService);
  protected readonly hints = inject(TransactionListHints);
  protected readonly selection = inject(TransactionSelection);

  /**
   * Read once from the snapshot, so an instance stays with one account for its whole life. The
   * comparisons with `publicId` below rely on that.
   */
  private readonly publicId: string = this.route.snapshot.params['publicId'];
  private readonly backUrl: string | undefined = this.route.snapshot.queryParams['backUrl'];

  private readonly listVM = this.store.selectSignal(getTransactionListVM(inject(TranslateService)));
  protected readonly error = this.store.selectSignal(getTransactionsError);
  protected readonly isOptedIn = this.store.selectSignal(getShowsCategories);

  /** Undefined while the store has the list of another account. */
  protected readonly list = computed(() => {
    const vm = this.listVM();
    // Also undefined while the account has no balance or the list has no items, and then `load`
    // initializes the list instead of updating it.
    return vm?.account.publicId === this.publicId && vm.account.balance && vm.items.length > 0 ? vm : undefined;
  });
  /**
   * For a shadow account this is the account it belongs to, so its id can differ from `publicId`.
   */
  private readonly mainAccount = computed(() => this.known.find(this.publicId));
  /** Shown while the transactions are loading, and if they can't be loaded. */
  protected readonly knownAccount = computed(() => {
    const main = this.mainAccount();
    // The account in the list comes first. The known one is used only without a list, and is
    // undefined if the account isn't known either.
    return this.list()?.account ?? (main && toAccount(main, this.publicId));
  });

  private readonly refreshes = new Subject<void>();
  private mainRequest?: Subscription;

  constructor() {
    // Injected just so that the service exists while the page does. Its instance isn't needed
    // here.
    inject(TransactionListService);
    loadInView(() => this.load());
    effect(() => {
      const account = this.list()?.account;
      // Runs untracked so that signals read inside `updateAccount` don't become dependencies.
      // Otherwise the effect could be triggered by its own update.
      if (account?.name) untracked(() => this.known.updateAccount(account));
    });
    // Leaving the page ends the search, unless another account's page has already ended it.
    const isSearching = this.store.selectSignal(isInSearchMode);
    inject(DestroyRef).onDestroy(() => {
      // `list` is undefined once the store has moved on to another account, so this page then
      // leaves the search state alone.
      if (isSearching() && this.list()) this.store.dispatch(TransactionSearchActions.clearSearchTransactions());
    });
    // The first refresh passes at once and later ones are dropped until the pause is over: of
    // presses at 0, 500 and 2100 ms, those at 0 and 2100 are dispatched.
    this.refreshes
      .pipe(throttleTime(REFRESH_PAUSE), takeUntilDestroyed())
      .subscribe(() => this.store.dispatch(TransactionsListActions.transactionsInitialize({})));
    inject(AccountsChangedService)
      .getAccountsChangedEvent()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.updateMainAccount());
  }

  protected initialLoadTransactionList(): void {
    this.refreshes.next();
  }

  /** When the header has scrolled away, the title in the toolbar opens the account switcher instead. */
  protected onPageClick({ target }: Event): void {
    // `closest` also accepts clicks on elements inside the title. The class `is-shown` has to be
    // on a direct child of the toolbar title, so a hidden title doesn't count.
    const isTitle = (target as Element).closest('.kit-toolbar-title > .is-shown') !== null;
    if (isTitle) this.switching.onSwitchAccount(this.publicId);
  }

  private load(): void {
    const { backUrl, publicId } = this;
    this.store.dispatch(TransactionListViewSettingsActions.transactionListViewSettingsRequest());
    this.store.dispatch(TransactionCategoryActions.requestTransactionCategories());
    this.store.dispatch(TransactionsListActions.setTransactionListBackUrl({ backUrl }));
    // With a list on the page an update is enough, and the old rows stay visible until the answer
    // arrives. Without one the list is started with whatever is known about the account, which may
    // be nothing.
    this.store.dispatch(
      this.list()
        ? TransactionsListActions.transactionsUpdated({ accountIds: [publicId] })
        : TransactionsListActions.transactionsInitialize({ account: this.knownAccount() }),
    );
    this.updateMainAccount();
  }

  /** If a shadow account is shown, also loads its main account, whose balance may have changed. */
  private updateMainAccount(): void {
    const mainId = this.mainAccount()?.accountId.publicId;
    // Nothing to do if the main account is unknown, or if it is the one shown, because the effect
    // above already stores that one from the list.
    if (!mainId || mainId === this.publicId) return;
    // Cancels the running request, whose answer may be older than the transfer that caused this one.
    this.mainRequest?.unsubscribe();
    this.mainRequest = this.details.get(mainId).subscribe({
      // Looks the main account up again when the answer arrives, so that the answer is combined
      // with what is known by then and not with the state at the time of the request. The account
      // must still be known at that point.
      next: (answer) => this.known.updateAccount(withAnswer(toAccount(this.known.find(mainId)!, mainId), answer)),
      error: () => undefined, // the known balance stays
    });
  }
}
