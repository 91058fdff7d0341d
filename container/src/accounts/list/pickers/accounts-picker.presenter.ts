/*
 * Holds the selected ids in one set and derives the selected flags of all accounts from it. New
 * data goes through updateAccounts and a click through onAccountSelected; both change a copy of
 * the set and publish it, whereupon accounts$ emits a fresh list. Saving closes the overlay with
 * the ids, or shows an alert if there are none. The owner has to call destroy to end the
 * subscription that the constructor makes.
 */
import type { TranslateService } from '@ngx-translate/core';
import type { Amount } from '@tx-q7700/corvelle-sdk';
import type { Overlays } from '@tx-q7700/kit';
import { BehaviorSubject, combineLatest, map, type Observable, shareReplay } from 'rxjs';

interface OfferedShadowAccount {
  readonly publicId: string;
  readonly name: string;
  readonly balance?: Amount;
  readonly selected: boolean;
}
export interface OfferedAccount {
  readonly accountId: { readonly publicId: string };
  readonly name: string;
  readonly balance?: Amount;
  readonly disposalAmount?: Amount;
  readonly showDisposalAmount?: boolean;
  readonly selected: boolean;
  readonly shadowAccounts?: readonly OfferedShadowAccount[];
}
export interface AccountSelected {
  readonly publicId: string;
  readonly selected: boolean;
  /** True for the main account itself, false for one of its shadow accounts. */
  readonly isParent: boolean;
}

/** Keeps which accounts are selected. An account is selected exactly while all its shadow accounts are. */
export class AccountsPickerPresenter {
  /**
   * Main and shadow accounts share this set, so an id has to be unique across both.
   */
  private readonly selectedIds = new BehaviorSubject<ReadonlySet<string>>(new Set());
  private readonly offered = new BehaviorSubject<readonly OfferedAccount[]>([]);
  private readonly subscription;

  readonly selectedIds$ = this.selectedIds.asObservable();
  /**
   * The flags of the offered data are overwritten here, so the set alone decides what is shown as
   * selected. Subscribers share one computation, which ends when the last of them leaves.
   */
  readonly accounts$: Observable<readonly OfferedAccount[]> = combineLatest([this.offered, this.selectedIds]).pipe(
    map(([accounts, ids]) =>
      accounts.map((account) => ({
        ...account,
        selected: ids.has(account.accountId.publicId),
        shadowAccounts: account.shadowAccounts?.map((part) => ({ ...part, selected: ids.has(part.publicId) })),
      })),
    ),
    shareReplay({ bufferSize: 1, refCount: true }),
  );

  constructor(
    private readonly overlays: Overlays,
    private readonly translate: TranslateService,
    accounts: Observable<readonly OfferedAccount[] | null | undefined>,
    readonly isLoading$: Observable<boolean>,
    readonly error$: Observable<unknown>,
  ) {
    // A null or undefined list counts as empty. A stream that emits at once runs updateAccounts
    // within the constructor, which works because the subjects above are already initialised.
    this.subscription = accounts.subscribe((offered) => this.updateAccounts(offered ?? []));
  }

  onAccountSelected({ publicId, selected, isParent }: AccountSelected): void {
    const ids = new Set(this.selectedIds.value);
    const mark = (id: string, isSelected: boolean) => (isSelected ? ids.add(id) : ids.delete(id));
    // Has to come before the parent's state is worked out, which reads the new state of this part
    // from the set.
    mark(publicId, selected);
    const parent = this.offered.value.find(({ accountId, shadowAccounts }) =>
      isParent ? accountId.publicId === publicId : shadowAccounts?.some((part) => part.publicId === publicId),
    );
    const parts = parent?.shadowAccounts ?? [];
    // A main account passes its state on to all its parts, whereas a part decides about its
    // parent. With parts A and B, selecting A alone leaves the parent unselected; adding B
    // completes the parts and selects the parent too, and removing either one deselects it again.
    if (isParent) parts.forEach((part) => mark(part.publicId, selected));
    else if (parent)
      mark(
        parent.accountId.publicId,
        parts.every((part) => ids.has(part.publicId)),
      );
    this.selectedIds.next(ids);
  }

  async onSave(): Promise<void> {
    // Selecting an account with two parts puts three ids in here: its own and those of both parts.
    const ids = [...this.selectedIds.value];
    if (ids.length > 0) {
      await this.overlays.closeTopmost(ids);
      return;
    }
    // One account with a shadow account is enough for the other message; an empty array doesn't
    // count.
    const hasShadowAccounts = this.offered.value.some(({ shadowAccounts }) => !!shadowAccounts?.length);
    await this.overlays.showAlert({
      title: this.translate.instant('micro.transactions.accounts-picker.no-accounts-selected.title'),
      message: this.translate.instant(
        hasShadowAccounts
          ? 'micro.transactions.accounts-picker.no-accounts-selected.body-shadowaccount'
          : 'micro.transactions.accounts-picker.no-accounts-selected.body-account',
      ),
      okBtn: this.translate.instant('micro.transactions.accounts-picker.no-accounts-selected.ok-btn'),
    });
  }

  destroy(): void {
    this.subscription.unsubscribe();
  }

  /** Takes new data of the accounts, and keeps what the customer has selected meanwhile. */
  private updateAccounts(accounts: readonly OfferedAccount[]): void {
    // Starts from the current selection and only adds to it, so a false flag in new data doesn't
    // undo a choice of the customer.
    const ids = new Set(this.selectedIds.value);
    for (const { accountId, selected, shadowAccounts = [] } of accounts) {
      if (selected) ids.add(accountId.publicId);
      for (const part of shadowAccounts) if (part.selected) ids.add(part.publicId);
    }
    this.offered.next(accounts);
    this.selectedIds.next(ids);
  }
}
