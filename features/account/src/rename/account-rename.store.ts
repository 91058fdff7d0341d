import { inject, Injectable } from '@angular/core';
import { ComponentStore } from '@ngrx/component-store';
import { TranslateService } from '@ngx-translate/core';
import { ApiAcquisitionService, Orders } from '@tx-q7700/corvelle-sdk';
import { ACCOUNTS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { Overlays } from '@tx-q7700/kit';
import { catchError, EMPTY, map, switchMap, tap } from 'rxjs';
import { AccountDetailsService, RenameAccountService, RenameShadowAccountService } from '../gateway';

interface AccountRenameState {
  isLoading: boolean;
  /** Whether the last request has failed: the check whether the account can be renamed, or the renaming. */
  hasError: boolean;
  hasRequestedRenameAllowed: boolean;
  renameAccountAllowed: boolean;
  currentName: string;
}

@Injectable()
export class AccountRenameStore extends ComponentStore<AccountRenameState> {
  private readonly accounts = inject(RenameAccountService);
  private readonly apis = inject(ApiAcquisitionService);
  private readonly details = inject(AccountDetailsService);
  private readonly shadowAccounts = inject(RenameShadowAccountService);
  private readonly orders = inject(Orders);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  readonly viewModel$ = this.select((state) => state);

  readonly mayRenameAccount = this.effect<string>((publicId$) =>
    publicId$.pipe(
      tap(() => this.patchState({ isLoading: true, hasError: false })),
      switchMap((publicId) =>
        this.accounts.isEditNameAllowed(publicId).pipe(
          tap(({ editNameAllowed }) =>
            this.patchState({
              isLoading: false,
              hasError: false,
              hasRequestedRenameAllowed: true,
              renameAccountAllowed: editNameAllowed,
            }),
          ),
          catchError(() => {
            this.patchState({ isLoading: false, hasError: true });
            return EMPTY;
          }),
        ),
      ),
    ),
  );

  constructor() {
    super({
      isLoading: false,
      hasError: false,
      hasRequestedRenameAllowed: false,
      renameAccountAllowed: false,
      currentName: '',
    });
  }

  setCurrentName(currentName: string): void {
    this.patchState({ currentName });
  }

  /** Shadow accounts can always be renamed, so the bank is not asked. */
  allowRenaming(): void {
    this.patchState({ hasRequestedRenameAllowed: true, renameAccountAllowed: true });
  }

  /**
   * Resolves to true if the name was changed, and to false if the bank refused. The caller informs the customer about
   * both. If the outcome is unknown, this method informs him and resolves to undefined. Continues even if the drawer is
   * closed.
   */
  async renameAccount(publicId: string, accountName: string, isShadowAccount = false): Promise<boolean | undefined> {
    this.patchState({ isLoading: true, hasError: false });
    const { outcome } = await this.orders.place(
      {
        name: this.translate.instant('account-rename.order'),
        about: `account ${publicId}`,
        change: accountName,
        checkIfDone: () => this.details.getAccount(publicId).pipe(map(({ name }) => name === accountName)),
        showsOwnOutcome: true,
      },
      ({ send }) =>
        send(
          isShadowAccount
            ? this.shadowAccounts.renameShadowAccount({
                shadowAccountPublicId: publicId,
                shadowAccountName: accountName,
              })
            : this.accounts.renameAccount({ publicId, accountName }),
        ),
    );
    const isRenamed = outcome === 'done';
    this.patchState({ isLoading: false, hasError: !isRenamed });
    if (outcome !== 'unknown') return isRenamed;
    const message = this.translate.instant('account-rename.rename-unknown.message') as string;
    this.overlays.showToast({ message, messageType: 'warning' });
    // Updates the lists of accounts, because the customer will check the name there.
    (await this.apis.getApi(ACCOUNTS_API)).emitAccountsChangedEvent({ type: 'ACCOUNT_INFO' });
    return undefined;
  }
}
