/*
 * Draws the single rows of the account list: an ordinary account, a shadow account below it, and
 * an account in another bank. The rows load nothing and change nothing; they take an account as
 * input and send it back out when pressed. The row for an ordinary account also works out which
 * shadow accounts to show and whether a transfer can be started by swiping.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { IonItemOption, IonItemOptions, IonItemSliding } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitBalance, KitCard, KitFlag, KitIcon, KitItem, KitSpinner } from '@tx-q7700/kit';
import type { AccountItem, ExternalAccountItem, ShadowAccountItem } from './account-list-item';
import { ExternalAccountStatusPipe } from './external-account-status.pipe';

/**
 * Emits the shadow account itself, whereas the output of the account row pairs the account with
 * the id of the shadow account.
 */
@Component({
  selector: 'tmq-shadow-account-list-card-item',
  imports: [AmountPipe, KitItem],
  template: `
    @let account = shadowAccount();
    <kit-item class="part" size="sm" selectable disclosure="arrow-more" (click)="itemClicked.emit(account)">
      {{ account.name }}
      <span slot="end" class="kit-amount">{{ account.balance | amount: 'showForeignCurrency' }}</span>
    </kit-item>
  `,
  styles: `
    .part {
      --kit-item-line: calc(var(--kit-inset) + var(--kit-space-s));
      padding-inline-start: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShadowAccountListCardItemComponent {
  readonly shadowAccount = input.required<ShadowAccountItem>();
  readonly itemClicked = output<ShadowAccountItem>();
}

/**
 * The end of the row shows one thing at a time, and the order of the conditions matters. The
 * spinner wins over the error, and the error over the status, so an old status is not shown while
 * newer details are loading. An active account without a balance shows nothing there, and any
 * status other than ACTIVE becomes a flag. The row is disabled during loading and after an error.
 */
@Component({
  selector: 'tmq-external-account-list-card-item',
  imports: [AmountPipe, ExternalAccountStatusPipe, KitFlag, KitItem, KitSpinner, TranslatePipe],
  template: `
    @if (externalAccount(); as account) {
      <kit-item
        selectable
        disclosure="arrow-more"
        [disabled]="isLoadingExternalAccounts() || errorExternalAccounts()"
        (click)="itemClicked.emit(account)"
      >
        <h3 [attr.aria-level]="headingLevel()">{{ account.name }}</h3>
        <p>{{ account.accountNumberForDisplay }} • {{ account.bankName }}</p>
        <div slot="end">
          @if (isLoadingExternalAccounts()) {
            <kit-spinner size="sm" />
          } @else if (errorExternalAccounts()) {
            <kit-flag themeColor="danger" size="sm">
              {{ 'account-list-card.external-account-item.error-flag' | translate }}
            </kit-flag>
          } @else if (account.status === 'ACTIVE') {
            @if (account.balance) {
              <span class="kit-amount">{{ account.balance | amount: 'showForeignCurrency' }}</span>
            }
          } @else {
            <kit-flag size="sm">{{ account.status | externalAccountStatus }}</kit-flag>
          }
        </div>
      </kit-item>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExternalAccountListCardItemComponent {
  /**
   * Not required, so it can be undefined; the template then draws no row.
   */
  readonly externalAccount = input<ExternalAccountItem>();
  readonly headingLevel = input(3);
  /**
   * Describes the loading of the details for all external accounts together, so every external row
   * in the list gets the same value.
   */
  readonly isLoadingExternalAccounts = input(false);
  readonly errorExternalAccounts = input(false);
  readonly itemClicked = output<ExternalAccountItem>();
}

@Component({
  selector: 'tmq-account-list-card-item',
  imports: [
    AmountPipe,
    IonItemOption,
    IonItemOptions,
    IonItemSliding,
    KitBalance,
    KitCard,
    KitFlag,
    KitIcon,
    KitItem,
    NgTemplateOutlet,
    ShadowAccountListCardItemComponent,
    TranslatePipe,
  ],
  templateUrl: './account-list-card-item.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountListCardItemComponent {
  readonly account = input<AccountItem>();
  readonly headingLevel = input(3);
  /** True for the first account of the start page, whose balance is shown in large type. */
  readonly leads = input(false);
  readonly swipeActionsEnabled = input(false);
  readonly isShowingHiddenAccounts = input(false);
  readonly mainAccountClicked = output<AccountItem>();
  readonly shadowAccountClicked = output<{ account: AccountItem; shadowAccountPublicId: string }>();
  readonly swipeActionOpenTransfer = output<AccountItem>();

  /**
   * Needs both the platform's consent and the account's. If transfersFromAllowed is missing, the
   * answer is false.
   */
  protected readonly canTransfer = computed(() => this.swipeActionsEnabled() && !!this.account()?.transfersFromAllowed);
  /**
   * Falls back to an empty list when there is no account or it has no shadow accounts, so readers
   * never meet undefined. With one visible and one hidden shadow account, the result has one
   * entry, or two while hidden accounts are shown.
   */
  protected readonly shadowAccounts = computed(
    () => this.account()?.shadowAccounts?.filter(({ isVisible }) => isVisible || this.isShowingHiddenAccounts()) ?? [],
  );
}
