import { computed, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import type { Subscription } from 'rxjs';
import { AccountsChangedService, ContactService, GlobalErrorHandler } from '../../core';
import type { AccountListItem, ExternalAccountItem } from './account-list-item';
import { AccountListHttpService } from './account-list-http.service';
import { AccountListMenuService } from './account-list-menu.service';
import { AccountListNavigationService } from './account-list-navigation.service';

interface AccountListState {
  readonly accountList: readonly AccountListItem[];
  readonly accountListLoading: boolean;
  readonly hasLoadedAccountList: boolean;
  readonly accountListError: boolean;
  readonly isShowingHiddenAccounts: boolean;
  readonly isLoadingExternalAccounts: boolean;
  readonly errorExternalAccounts: boolean;
  readonly bankPhoneNumber: string;
}

@Injectable()
export class AccountListCardStore {
  private readonly contact = inject(ContactService);
  private readonly errors = inject(GlobalErrorHandler);
  private readonly http = inject(AccountListHttpService);
  private readonly menu = inject(AccountListMenuService);
  private readonly navigation = inject(AccountListNavigationService);

  readonly state = signal<AccountListState>({
    accountList: [],
    accountListLoading: false,
    hasLoadedAccountList: false,
    accountListError: false,
    isShowingHiddenAccounts: false,
    isLoadingExternalAccounts: false,
    errorExternalAccounts: false,
    bankPhoneNumber: this.contact.phoneNumber,
  });
  readonly accountListState$ = toObservable(this.state);

  private request?: Subscription;
  private readonly visibilities = computed(() =>
    this.state().accountList.flatMap((item) => [
      isVisible(item),
      ...(item.type === 'ACCOUNT' ? (item.shadowAccounts ?? []).map(isVisible) : []),
    ]),
  );
  readonly hasHiddenAccounts = computed(() => this.visibilities().includes(false));
  readonly hasVisibleAccounts = computed(() => this.state().accountList.some(isVisible));
  readonly hasHiddenAccounts$ = toObservable(this.hasHiddenAccounts);
  readonly hasVisibleAccounts$ = toObservable(this.hasVisibleAccounts);

  constructor() {
    inject(AccountsChangedService)
      .getAccountsChangedEvent()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.reloadAccountListEffect());
  }

  fetchAccountListEffect(): void {
    // Cancels the running request, whose answer may be older than the transfer that caused this one.
    this.request?.unsubscribe();
    this.patch({ accountListLoading: true, accountListError: false });
    this.request = this.http.fetchAccountList().subscribe({
      next: (accountList) => {
        this.patch({
          accountList: accountList.map((item) => this.withKnownDetails(item)),
          accountListLoading: false,
          hasLoadedAccountList: true,
        });
        if (accountList.some(({ type }) => type === 'EXTERNAL_ACCOUNT')) this.fetchExternalAccounts();
      },
      error: () => this.patch({ accountListLoading: false, accountListError: true }),
    });
  }

  reloadAccountListEffect(): void {
    this.fetchAccountListEffect();
  }

  toggleHiddenAccounts(): void {
    this.patch({ isShowingHiddenAccounts: !this.state().isShowingHiddenAccounts });
  }

  handleAccountItemClick(item: AccountListItem): void {
    this.report(this.navigation.openAccountTransactionList(item));
  }

  handleShadowAccountItemClick(item: AccountListItem, publicId: string): void {
    this.report(this.navigation.openAccountTransactionList(item, publicId));
  }

  handleMenuItemClick(id: string): void {
    this.report(this.menu.menuItemClicked(id));
  }

  callBank(): void {
    this.contact.openPhone();
  }

  /** Keeps the known balances of accounts in other banks, because those banks answer late. */
  private withKnownDetails(item: AccountListItem): AccountListItem {
    if (item.type !== 'EXTERNAL_ACCOUNT') return item;
    const known = this.state().accountList.filter((each) => each.type === 'EXTERNAL_ACCOUNT');
    const { status, balance } = findDetails(known, item) ?? {};
    return withDetails({ ...item, status, balance }, item);
  }

  fetchExternalAccounts(): void {
    const isUnknown = this.state().accountList.some((item) => item.type === 'EXTERNAL_ACCOUNT' && !item.status);
    this.patch({ isLoadingExternalAccounts: isUnknown, errorExternalAccounts: false });
    this.http.fetchExternalAccountDetails().subscribe({
      next: (details) =>
        this.patch({
          accountList: this.state().accountList.map((item) =>
            item.type === 'EXTERNAL_ACCOUNT' ? withDetails(item, findDetails(details, item)) : item,
          ),
          isLoadingExternalAccounts: false,
        }),
      error: () => this.patch({ isLoadingExternalAccounts: false, errorExternalAccounts: isUnknown }),
    });
  }

  private patch(change: Partial<AccountListState>): void {
    this.state.update((state) => ({ ...state, ...change }));
  }

  private report(work: Promise<void>): void {
    work.catch((error: unknown) => this.errors.handleError(error));
  }
}

const isVisible = ({ isVisible }: { isVisible?: boolean }) => isVisible !== false;
const withDetails = (item: ExternalAccountItem, details?: ExternalAccountItem): ExternalAccountItem => ({
  ...item,
  status: details?.status ?? item.status,
  balance: details?.balance ?? item.balance,
});
const findDetails = (details: readonly ExternalAccountItem[], { accountNumber }: ExternalAccountItem) =>
  details.find((each) => each.accountNumber.publicId === accountNumber.publicId);
