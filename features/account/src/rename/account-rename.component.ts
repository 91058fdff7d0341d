/*
 * Shows the rename form once renaming is allowed, sends the new name through its store and closes
 * the modal afterwards. The list of shadow account names decides the path: with it, the form opens
 * at once with stricter rules; without it, the store first asks whether the account may be
 * renamed. ngOnInit has to start one of these paths, since the template shows a spinner until the
 * store knows the answer. The callback gets the result before the modal closes.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import type { RenameAccountResult } from '@tx-q7700/corvelle-sdk/host-apis';
import { KitEmptyState, KitLoadingOverlay, KitPlaceholder, KitTitle, ModalRef } from '@tx-q7700/kit';
import { AccountRenameStore } from './account-rename.store';
import { accountNameConfiguration, shadowAccountNameConfiguration } from './form-configuration';
import { RenameFormComponent } from './rename-form.component';

/** Renames an account, if the bank allows it, or a shadow account. */
@Component({
  selector: 'app-account-rename',
  imports: [KitEmptyState, KitLoadingOverlay, KitPlaceholder, KitTitle, RenameFormComponent, TranslatePipe],
  providers: [AccountRenameStore],
  template: `
    <kit-title>{{ 'account-rename.title' | translate }}</kit-title>
    @let state = viewModel();
    @if (state.hasError) {
      <kit-empty-state
        iconName="warning"
        themeColor="warning"
        [title]="'account-rename.error-empty-state.title' | translate"
        [subtitle]="'account-rename.error-empty-state.subtitle' | translate"
        (retry)="store.mayRenameAccount(publicId())"
      />
    } @else if (!state.hasRequestedRenameAllowed) {
      <kit-placeholder shape="spinner" />
    } @else if (state.renameAccountAllowed) {
      <kit-loading-overlay [isLoading]="state.isLoading">
        <app-rename-form
          [label]="'account-details.create-shadow-account.input-header-text' | translate"
          [formConfiguration]="configuration()"
          [prefilledName]="state.currentName"
          (submitName)="rename($event)"
        />
      </kit-loading-overlay>
    } @else {
      <kit-empty-state
        iconName="information"
        [title]="'account-rename.rename-not-allowed.title' | translate"
        [subtitle]="'account-rename.rename-not-allowed.subtitle' | translate"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountRenameComponent implements OnInit {
  private readonly modal = inject(ModalRef);
  protected readonly store = inject(AccountRenameStore);

  readonly publicId = input.required<string>();
  readonly currentName = input('');
  /** The names of all shadow accounts of the account. Only set when one of them is renamed. */
  readonly shadowAccountNames = input<readonly string[]>();
  /**
   * Not called if the outcome is unknown, so the opener can't count on a call.
   */
  readonly onSaveCallback = input.required<(result: RenameAccountResult) => void>();

  /**
   * Tests for undefined, not for content: an empty list still means a shadow account.
   */
  protected readonly configuration = computed(() => {
    const names = this.shadowAccountNames();
    return names ? shadowAccountNameConfiguration(names, this.currentName()) : accountNameConfiguration;
  });
  protected readonly viewModel = toSignal(this.store.viewModel$, { requireSync: true });
  /**
   * isLoading is also true while the first check runs, but renaming is not yet allowed then, so
   * both together mark a save.
   */
  private readonly isSaving = computed(() => this.viewModel().isLoading && this.viewModel().renameAccountAllowed);

  /**
   * Inputs have no values yet in the constructor, where reading the required publicId would throw.
   */
  ngOnInit(): void {
    this.store.setCurrentName(this.currentName());
    if (this.shadowAccountNames()) this.store.allowRenaming();
    else this.store.mayRenameAccount(this.publicId());
  }

  protected async rename(accountNewName: string): Promise<void> {
    // The save button is in the footer, which the loading overlay doesn't cover.
    if (this.isSaving()) return;
    const accountPublicId = this.publicId();
    const renameSuccessful = await this.store.renameAccount(
      accountPublicId,
      accountNewName,
      !!this.shadowAccountNames(),
    );
    // A refusal gives { renameSuccessful: false, accountPublicId }, because spreading false adds
    // nothing; a success also carries the new name. Undefined means that the store has already
    // informed the customer.
    if (renameSuccessful !== undefined)
      this.onSaveCallback()({ renameSuccessful, accountPublicId, ...(renameSuccessful && { accountNewName }) });
    await this.modal.close();
  }
}
