/*
 * Connects the settings page to the store. Opening dispatches first the opened action and then a
 * load, and the view model decides between the placeholder, the list and the error with its retry.
 * Changes from the list go back to the store as complete lists, and closing the modal is announced
 * there as well, so that effects can finish the work without this component.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitEmptyState, KitPlaceholder, KitTitle, loadInView, ModalRef } from '@tx-q7700/kit';
import type { AccountSetting } from '../gateway';
import {
  AccountSettingsModalClosing,
  AccountSettingsModalOpened,
  AccountSettingsRequest,
  SaveAccountSettingsRequest,
  selectAccountSettingsState,
} from './account-settings.store';
import { ReorderListComponent } from './reorder-list.component';

/** The customer sorts his accounts here, and hides or shows them. Every change is saved immediately. */
@Component({
  selector: 'app-account-settings',
  imports: [KitEmptyState, KitPlaceholder, KitTitle, ReorderListComponent, TranslatePipe],
  template: `
    <kit-title>
      <span role="text" [attr.aria-label]="'account-settings.aria.title' | translate">
        {{ 'account-settings.title' | translate }}
      </span>
    </kit-title>
    @let state = viewModel();
    @if (state.isLoading && !state.accountSettings) {
      <kit-placeholder shape="rows" />
    } @else if (state.error === null) {
      <app-reorder-list [accountSettings]="state.accountSettings" (settingsChanged)="save($event)" />
    } @else {
      <kit-empty-state
        iconName="warning"
        themeColor="warning"
        [title]="'error.general.title' | translate"
        [subtitle]="'error.general.subtitle' | translate"
        (retry)="load()"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountSettingsComponent {
  private readonly store = inject(Store);

  protected readonly viewModel = this.store.selectSignal(selectAccountSettingsState);

  /**
   * The opened action must come before the load, because it removes the list of the previous
   * visit. Otherwise that list would be shown instead of the placeholder while the new one is
   * loading. Without a ModalRef, no closing action is dispatched.
   */
  constructor() {
    void inject(ModalRef, { optional: true })?.willClose.then(() => this.store.dispatch(AccountSettingsModalClosing()));
    this.store.dispatch(AccountSettingsModalOpened());
    loadInView(() => this.load());
  }

  protected load(): void {
    this.store.dispatch(AccountSettingsRequest());
  }

  /**
   * The reducer doesn't copy this list to accountSettings, so the input of the list component
   * stays the same and its own copy with the changes isn't reset.
   */
  protected save(settings: AccountSetting[]): void {
    this.store.dispatch(SaveAccountSettingsRequest({ settings }));
  }
}
