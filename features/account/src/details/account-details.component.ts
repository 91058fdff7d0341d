/*
 * Shows one account in a modal, with a second tab for shadow accounts where the account can have
 * them. The component's own AccountDetailsStore loads the data and carries out changes, and the
 * template renders its view model as loading, failed, incomplete or complete. User actions go from
 * the tabs to methods here, which either call the store directly or first ask for a name in a
 * separate modal. When this modal closes, the store is told to announce changes and reset.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitEmptyState, KitFailed, KitPlaceholder, KitTitle, loadInView, ModalRef } from '@tx-q7700/kit';
import { map } from 'rxjs';
import type { Account } from '../gateway';
import { EditAccountNameService } from '../rename/edit-account-name.service';
import { AccountDetailsToggleComponent, TapOption } from './account-details-toggle.component';
import { AccountDetailsStore } from './account-details.store';
import { DetailsTabComponent } from './details-tab.component';
import {
  type AddShadowAccountClick,
  type RenameShadowAccountClick,
  ShadowAccountsTabComponent,
} from './shadow-accounts-tab.component';

/**
 * The order here is the order on screen. The keys are used twice, to request the texts and to find
 * each text in the answer.
 */
const TABS = [
  { id: TapOption.DetailsTab, key: 'account-details.tabs.details-tab' },
  { id: TapOption.ShadowAccountsTab, key: 'account-details.tabs.shadow-accounts-tab' },
];

/** Shows the details of an account. The customer can rename the account, and create and rename shadow accounts. */
@Component({
  selector: 'app-account-details',
  imports: [
    AccountDetailsToggleComponent,
    DetailsTabComponent,
    KitEmptyState,
    KitFailed,
    KitPlaceholder,
    KitTitle,
    ShadowAccountsTabComponent,
    TranslatePipe,
  ],
  providers: [AccountDetailsStore],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ 'account-details.title' | translate }}</kit-title>
    @let state = viewModel();
    @if (state.loading) {
      <kit-placeholder shape="rows" />
    } @else if (state.error === false) {
      @if (state.isIncomplete) {
        <kit-failed kept [what]="'account-details.all' | translate" (retry)="load(publicId())" />
      }
      @if (canHaveShadowAccounts()) {
        <app-account-details-toggle
          [items]="tabs()"
          [selectedTabId]="selectedTab()"
          (toggleCategories)="selectedTab.set($event.id)"
        />
      }
      @if (canHaveShadowAccounts() && selectedTab() === shadowAccountsTab) {
        <app-shadow-accounts-tab
          [account]="state.account"
          [shadowAccounts]="state.account?.shadowAccounts"
          [allowCreateRenameShadowAccount]="state.account?.transfersFromAllowed"
          [maxNumberOfShadowAccounts]="state.maxNumberOfShadowAccounts"
          [isLoading]="state.isCreatingOrRenamingAccount"
          (clickRenameShadowAccount)="renameShadowAccount($event)"
          (clickAddNewShadowAccount)="addShadowAccount($event)"
        />
      } @else {
        <app-details-tab
          [account]="state.account"
          [detailsView]="state.keyValueItems"
          (editAccountName)="renameAccount($event)"
        />
      }
    } @else {
      <kit-empty-state
        iconName="warning"
        themeColor="warning"
        [title]="'account-details.error-message' | translate"
        [subtitle]="'account-details.error-message-subtitle' | translate"
        (retry)="load(publicId())"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountDetailsComponent {
  private readonly editing = inject(EditAccountNameService);
  private readonly store = inject(AccountDetailsStore);

  readonly publicId = input.required<string>();

  /**
   * requireSync makes toSignal throw unless viewModel$ emits as soon as it is subscribed to, so
   * the store must keep an initial state.
   */
  protected readonly viewModel = toSignal(this.store.viewModel$, { requireSync: true });
  /**
   * The answer in the details wins, even if it is false. If they are missing, for example because
   * they failed to load, an account that already has shadow accounts still gets the tab, and one
   * with none or an empty list doesn't.
   */
  protected readonly canHaveShadowAccounts = computed(() => {
    const { account, accountDetails } = this.viewModel();
    return accountDetails?.accountUsages?.canHaveShadowAccounts ?? !!account?.shadowAccounts?.length;
  });
  /**
   * stream emits again when the language changes, so the labels follow it. Until the first texts
   * arrive the list is empty.
   */
  protected readonly tabs = toSignal(
    inject(TranslateService)
      .stream(TABS.map(({ key }) => key))
      .pipe(map((texts: Record<string, string>) => TABS.map(({ id, key }) => ({ id, text: texts[key]! })))),
    { initialValue: [] },
  );
  /**
   * Kept when the account is loaded again. The template also checks canHaveShadowAccounts, so the
   * details show if the shadow tab is selected but no longer allowed.
   */
  protected readonly selectedTab = signal(TapOption.DetailsTab);
  /**
   * Templates can't reach imported enums, so the value is exposed as a field.
   */
  protected readonly shadowAccountsTab = TapOption.ShadowAccountsTab;

  constructor() {
    const modal = inject(ModalRef);
    // Tied to willClose, so it covers the ways of closing the modal and not just one button.
    void modal.willClose.then(() => this.store.emitAccountChangedAndResetComponentState());
    // publicId is a required input and can't be read yet in the constructor, so the signal itself
    // is passed on.
    loadInView(this.publicId, (publicId) => this.load(publicId));
  }

  /**
   * Also serves the retry buttons, both after a complete failure and when only part of the data
   * arrived.
   */
  protected load(publicId: string): void {
    this.store.fetchAccountAndDetailsEffect(publicId);
  }

  protected renameAccount(account: Account): void {
    void this.store.renameAccount(account);
  }

  /**
   * The current names go along to the name modal, together with the old name as the prefilled
   * text. The account's ID stays here and is joined with the new name in the callback.
   */
  protected renameShadowAccount(click: RenameShadowAccountClick): void {
    const { shadowAccountPublicId, currentShadowAccountName, currentShadowAccountNames } = click;
    this.editing.showEditShadowAccountNameModal({
      type: 'rename',
      prefilledName: currentShadowAccountName,
      currentShadowAccounts: currentShadowAccountNames,
      onModalCloseCallback: (shadowAccountName) => {
        // Without a name, as when nothing was entered, no request is made.
        if (shadowAccountName) this.store.renameShadowAccountEffect({ shadowAccountPublicId, shadowAccountName });
      },
    });
  }

  /**
   * Takes the ID of the parent account, since the shadow account has none yet. As with renaming,
   * an empty name creates nothing.
   */
  protected addShadowAccount({ accountPublicId, currentShadowAccountNames }: AddShadowAccountClick): void {
    this.editing.showEditShadowAccountNameModal({
      type: 'create-shadow-account',
      currentShadowAccounts: currentShadowAccountNames,
      onModalCloseCallback: (shadowAccountName) => {
        if (shadowAccountName) this.store.createShadowAccountEffect({ accountPublicId, shadowAccountName });
      },
    });
  }
}
