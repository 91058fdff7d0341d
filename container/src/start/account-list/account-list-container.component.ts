/*
 * Shows the accounts it is given and passes clicks on through outputs; it loads and stores nothing
 * itself. The type of each entry decides which row component draws it. Whether hidden accounts are
 * shown is up to the parent: the button only asks for a switch, and the list changes once the
 * input comes back with a new value.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitIcon } from '@tx-q7700/kit';
import type { AccountItem, AccountListItem } from './account-list-item';
import { AccountListCardItemComponent, ExternalAccountListCardItemComponent } from './account-list-rows.component';

/**
 * Rows are tracked by public id, so no two entries may share one, and a reload keeps the rows of
 * accounts that are still there.
 */
@Component({
  selector: 'tmq-account-list-container',
  imports: [
    AccountListCardItemComponent,
    ExternalAccountListCardItemComponent,
    KitButton,
    KitCard,
    KitIcon,
    TranslatePipe,
  ],
  template: `
    <kit-card>
      @for (item of shown(); track item.accountNumber.publicId) {
        @if (item.type === 'ACCOUNT') {
          <tmq-account-list-card-item
            [account]="item"
            [headingLevel]="headingLevel()"
            [isShowingHiddenAccounts]="isShowingHiddenAccounts()"
            (mainAccountClicked)="accountItemClicked.emit($event)"
            (shadowAccountClicked)="shadowAccountClicked.emit($event)"
          />
        } @else {
          <tmq-external-account-list-card-item
            [externalAccount]="item"
            [headingLevel]="headingLevel()"
            [isLoadingExternalAccounts]="isLoadingExternalAccounts()"
            [errorExternalAccounts]="errorExternalAccounts()"
            (itemClicked)="accountItemClicked.emit($event)"
          />
        }
      }
      @if (!hasVisibleAccounts() && !isShowingHiddenAccounts()) {
        <p class="hidden kit-center kit-muted">
          {{ 'account-list-card.no-visible-accounts-empty-state.subtitle' | translate }}
        </p>
      }
    </kit-card>
    @if (hasHiddenAccounts()) {
      <div class="kit-center">
        <button kitButton attentionLevel="4" size="sm" (click)="toggleHiddenAccountsClicked.emit()">
          <kit-icon [name]="isShowingHiddenAccounts() ? 'hide' : 'see'" />
          {{
            (isShowingHiddenAccounts() ? 'account-list-card.hide-btn' : 'account-list-card.show-all-btn') | translate
          }}
        </button>
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-xs);
    }
    .hidden {
      padding: var(--kit-space-m);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountListContainerComponent {
  readonly accountList = input.required<readonly AccountListItem[]>();
  /** Of an account's name: one below that of the heading above the list. */
  readonly headingLevel = input(3);
  /**
   * Decides whether the button is there. It is not worked out from the list, so the parent has to
   * keep the two in step.
   */
  readonly hasHiddenAccounts = input(false);
  /**
   * True unless the parent says otherwise, so the notice about no visible accounts does not appear
   * by default.
   */
  readonly hasVisibleAccounts = input(true);
  readonly isShowingHiddenAccounts = input(false);
  /**
   * This and the error flag reach only the rows of external accounts.
   */
  readonly isLoadingExternalAccounts = input(false);
  readonly errorExternalAccounts = input(false);
  /**
   * Serves own and external accounts alike, so a receiver has to look at the type.
   */
  readonly accountItemClicked = output<AccountListItem>();
  readonly shadowAccountClicked = output<{ account: AccountItem; shadowAccountPublicId: string }>();
  readonly toggleHiddenAccountsClicked = output<void>();

  /**
   * Only an explicit false hides an entry. Of three entries with true, undefined and false, the
   * first two are shown, and all three once hidden accounts are switched on.
   */
  protected readonly shown = computed(() =>
    this.accountList().filter(({ isVisible }) => isVisible !== false || this.isShowingHiddenAccounts()),
  );
}
