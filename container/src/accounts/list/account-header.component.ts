/*
 * Shows the name, balance and subtitle of one account, with buttons to switch account, search and
 * transfer. The account comes in as an input, and the subtitle is worked out from it again when it
 * changes. Until isLoaded is true, the overdraft flag is left out as well as the buttons. An
 * external account has neither search nor transfer, and transfer also needs the account's
 * permission. Clicks don't change anything here: search and transfer go out as store actions, and
 * switching goes to its service.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AmountPipe, AmountService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitFlag, KitIcon, KitPageHeader } from '@tx-q7700/kit';
import { startTransfer } from '../../core/contract';
import { type Account, isInSearchMode, TransactionSearchActions } from '../contract';
import { isKnown } from '../store/initial-load.service';
import { AccountSwitchingService } from './account-switching.service';

/** Shows an account's balance, and buttons for what the customer does most. */
@Component({
  selector: 'tmq-account-header',
  imports: [AmountPipe, KitButton, KitFlag, KitIcon, KitPageHeader, TranslatePipe],
  template: `
    @let shown = account();
    <kit-page-header
      [title]="shown.name || ('micro.transactions.account.unnamed' | translate)"
      [value]="shown.balance | amount"
      [unit]="shown.balance.currencyCode === 'DKK' ? '' : shown.balance.currencyCode"
      [subtitle]="subtitle()"
    >
      @if (isLoaded() && switching.canSwitch(shown.publicId)) {
        <button slot="title" aria-haspopup="dialog" (click)="switching.onSwitchAccount(shown.publicId)">
          {{ shown.name }} <kit-icon name="arrow-down" />
        </button>
      }
      @if (isLoaded() && shown.isOverdraft) {
        <kit-flag slot="flag" themeColor="warning">{{ 'micro.transactions.account.overdraft' | translate }}</kit-flag>
      }
      @if (isLoaded() && !shown.isExternalAccount) {
        <button slot="actions" kitButton attentionLevel="2" (click)="onOpenSearch()">
          <kit-icon name="search" />
          {{ 'micro.transactions.transfer.search' | translate }}
        </button>
      }
      @if (isLoaded() && !shown.isExternalAccount && shown.transferFromAllowed) {
        <button slot="actions" kitButton (click)="onOpenTransfer(shown)">
          {{ 'micro.transactions.transfer.transfer-and-pay' | translate }}
        </button>
      }
    </kit-page-header>
  `,
  styles: ':host { display: block }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountHeaderComponent {
  private readonly amounts = inject(AmountService);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  /**
   * Protected rather than private, because the template calls it.
   */
  protected readonly switching = inject(AccountSwitchingService);

  /**
   * Required, so reading it before the parent has set it throws an error.
   */
  readonly account = input.required<Account>();
  /** While it is false, the buttons are hidden. */
  readonly isLoaded = input(false, { transform: booleanAttribute });

  /**
   * Decides which action the search button sends, not whether the button is shown.
   */
  private readonly isSearching = this.store.selectSignal(isInSearchMode);
  protected readonly subtitle = computed(() => {
    const { disposalAmount, isShadowAccount, mainAccountName, showDisposalAmount } = this.account();
    const text = (key: string) => this.translate.instant(key);
    // The disposal amount comes first: a shadow account that has one to show doesn't name its main
    // account. If the amount isn't known, the main account's name can still appear.
    if (showDisposalAmount && isKnown(disposalAmount))
      return `${text('micro.transactions.account.disposal')} ${this.amounts.formatAmount(disposalAmount, 'showForeignCurrency', 'postfix')}`;
    return isShadowAccount ? `${text('micro.transactions.account.partOf')} ${mainAccountName}` : '';
  });

  protected onOpenSearch(): void {
    // A search that is already open is edited; only otherwise is a new one opened.
    this.store.dispatch(
      this.isSearching()
        ? TransactionSearchActions.editSearchTransactions()
        : TransactionSearchActions.openTransactionsSearch(),
    );
  }

  protected onOpenTransfer({ publicId }: Account): void {
    // The account on the page is filled in as the one to pay from.
    this.store.dispatch(startTransfer({ transferAndPayBillParameters: { initialValues: { fromPublicId: publicId } } }));
  }
}
