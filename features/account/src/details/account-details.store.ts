import { inject, Injectable } from '@angular/core';
import { ComponentStore } from '@ngrx/component-store';
import { TranslateService } from '@ngx-translate/core';
import { ApiAcquisitionService, failAfter, Orders } from '@tx-q7700/corvelle-sdk';
import { ACCOUNTS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import {
  catchError,
  firstValueFrom,
  forkJoin,
  map,
  type Observable,
  of,
  shareReplay,
  Subject,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';
import { AccountToastService } from '../account-toast.service';
import {
  type Account,
  type AccountDetails,
  AccountDetailsService,
  CreateShadowAccountService,
  type NewShadowAccount,
  type RenamedShadowAccount,
  RenameShadowAccountService,
  type ShadowAccount,
} from '../gateway';
import { AccountRenameModalService } from '../rename/account-rename-modal.service';
import { AccountDetailsMapper, type KeyValueView } from './account-details.mapper';

interface AccountDetailsState {
  loading: boolean;
  /** Undefined until the first answer. */
  error?: boolean;
  account?: Account;
  accountDetails?: AccountDetails;
  /** Whether a part of the last answer is missing. The page then shows what it has loaded earlier. */
  isIncomplete: boolean;
  keyValueItems: KeyValueView;
  maxNumberOfShadowAccounts: number;
  isCreatingOrRenamingAccount: boolean;
}

const orNothing = <T>(request: Observable<T>) => request.pipe(catchError(() => of(undefined)));

type OutcomeTexts = { readonly success: string; readonly failure: string };
const RENAMED_ACCOUNT: OutcomeTexts = {
  success: 'account-details.rename-account-modal.rename-success-message',
  failure: 'account-details.rename-account-modal.rename-error-message',
};
const RENAMED: OutcomeTexts = {
  success: 'account-details.shadow-account.rename-success-message',
  failure: 'account-details.shadow-account.rename-error-message',
};
const CREATED: OutcomeTexts = {
  success: 'account-details.shadow-account.create-success-message',
  failure: 'account-details.shadow-account.create-error-message',
};

@Injectable()
export class AccountDetailsStore extends ComponentStore<AccountDetailsState> {
  private readonly accounts = inject(AccountDetailsService);
  private readonly apis = inject(ApiAcquisitionService);
  private readonly creation = inject(CreateShadowAccountService);
  private readonly mapper = inject(AccountDetailsMapper);
  private readonly orders = inject(Orders);
  private readonly renaming = inject(AccountRenameModalService);
  private readonly shadowRenaming = inject(RenameShadowAccountService);
  private readonly toasts = inject(AccountToastService);
  private readonly translate = inject(TranslateService);
  /** Cancels the requests that were sent before a change, because their answers would be outdated. */
  private readonly changed = new Subject<void>();
  /** The current change of a shadow account. Resolves when it has ended. */
  private change: Promise<void> = Promise.resolve();

  readonly viewModel$ = this.select((state) => state);

  readonly fetchAccountAndDetailsEffect = this.effect<string>((publicId$) =>
    publicId$.pipe(
      tap(() => this.patchState(({ account }) => ({ loading: !account }))),
      switchMap((publicId) => {
        const account$ = orNothing(this.accounts.getAccount(publicId)).pipe(
          shareReplay({ bufferSize: 1, refCount: true }),
        );
        const details$ = this.accounts.getAccountDetails(publicId).pipe(failAfter(account$));
        return forkJoin([account$, orNothing(details$)]).pipe(
          takeUntil(this.changed),
          tap((answers) =>
            this.patchState((state) => {
              const [account = state.account, accountDetails = state.accountDetails] = answers;
              return {
                loading: false,
                error: !account,
                isIncomplete: answers.includes(undefined),
                account,
                accountDetails,
                keyValueItems: this.mapper.mapAccountDetailsToKeyItemList(account, accountDetails),
              };
            }),
          ),
        );
      }),
    ),
  );

  constructor() {
    super({
      loading: false,
      isIncomplete: false,
      keyValueItems: { isOverdraft: false, items: [] },
      maxNumberOfShadowAccounts: 10,
      isCreatingOrRenamingAccount: false,
    });
  }

  async renameAccount({ publicId, name }: Account): Promise<void> {
    const { renameSuccessful, accountNewName } = await this.renaming.openRenameModal(publicId, name);
    if (renameSuccessful && accountNewName) {
      this.changed.next();
      this.patchState(({ account }) => ({ account: account && { ...account, name: accountNewName } }));
    }
    this.showOutcome(RENAMED_ACCOUNT, renameSuccessful);
  }

  renameShadowAccountEffect(request: RenamedShadowAccount): void {
    const { shadowAccountPublicId: id, shadowAccountName } = request;
    this.change = this.changeShadowAccounts(
      request,
      this.shadowRenaming.renameShadowAccount(request),
      RENAMED,
      ({ publicId, name }) => publicId === id && name === shadowAccountName,
    );
  }

  createShadowAccountEffect(request: NewShadowAccount): void {
    this.change = this.changeShadowAccounts(
      request,
      this.creation.createShadowAccount(request),
      CREATED,
      ({ name }) => name === request.shadowAccountName,
    );
  }

  /**
   * Called when the page closes. Tells the other pages to load the accounts again, but only after a running change has
   * ended.
   */
  async emitAccountChangedAndResetComponentState(): Promise<void> {
    await this.change;
    (await this.apis.getApi(ACCOUNTS_API)).emitAccountsChangedEvent({ type: 'ACCOUNT_INFO' });
  }

  private async changeShadowAccounts(
    change: object,
    request: Observable<unknown>,
    texts: OutcomeTexts,
    isChanged: (shadowAccount: ShadowAccount) => boolean,
  ): Promise<void> {
    this.patchState({ isCreatingOrRenamingAccount: true });
    const { publicId } = this.get().account!;
    const read = () => firstValueFrom(this.accounts.getAccount(publicId));
    const { outcome } = await this.orders.place(
      {
        name: this.translate.instant('account-details.shadow-account.order'),
        about: `account ${publicId}`,
        change,
        checkIfDone: () =>
          this.accounts.getAccount(publicId).pipe(map(({ shadowAccounts }) => !!shadowAccounts?.some(isChanged))),
        showsOwnOutcome: true,
      },
      ({ send }) => send(request),
    );
    if (outcome === 'unknown') this.toasts.displayErrorToast('account-details.shadow-account.unknown-message');
    else this.showOutcome(texts, outcome === 'done');
    // Load the list even if the outcome is unknown: with the old list, the customer might create it twice.
    if (outcome !== 'refused') {
      this.changed.next();
      await read().then(
        (account) => this.patchState({ account }),
        () => this.patchState({ account: undefined, error: true }),
      );
    }
    this.patchState({ isCreatingOrRenamingAccount: false });
  }

  private showOutcome({ success, failure }: OutcomeTexts, isSuccessful: boolean): void {
    if (isSuccessful) this.toasts.displaySuccessToast(success);
    else this.toasts.displayErrorToast(failure);
  }
}
