/*
 * Offers a menu for one account and turns each choice into either a store action or a call to a
 * service that navigates or opens a drawer. The account comes in as an input, and the id for the
 * details page is looked up from it. Account details and renaming appear when the account
 * application is present and that lookup has succeeded, while editing, exporting and list settings
 * are offered regardless. The component keeps no state of its own.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon, KitItem, KitMenu } from '@tx-q7700/kit';
import { hasApplication } from '../../start-page/contract';
import { type Account, TransactionsListActions } from '../contract';
import { TransactionDrawersService } from '../details/drawers/transaction-drawers.service';
import { KnownAccountsService } from './known-accounts.service';
import { MicroNavigationService } from './micro-navigation.service';
import { renameAccountRequest } from './rename-account.effects';

/** Shows the less common actions of an account or shadow account. */
@Component({
  selector: 'tmq-account-menu',
  imports: [KitButton, KitIcon, KitItem, KitMenu, TranslatePipe],
  template: `
    <kit-menu>
      <button
        slot="trigger"
        kitButton
        iconOnly
        class="plain"
        [attr.aria-label]="'micro.transactions.menu.label' | translate"
      >
        <kit-icon name="more" />
      </button>
      @if (hasAccountApplication) {
        @if (mainId(); as mainId) {
          <kit-item selectable (click)="onOpenAccountDetails(mainId)">
            {{ 'micro.transactions.menu.actionsheet.account-details' | translate }}
          </kit-item>
          @if (!account().isShadowAccount || account().transferFromAllowed) {
            <kit-item selectable (click)="onRenameAccount(account())">
              {{ 'micro.transactions.menu.actionsheet.rename-account.rename' | translate }}
            </kit-item>
          }
        }
      }
      <kit-item selectable (click)="onEditTransactions()">
        {{ 'micro.category-feed.menu.edit-entries' | translate }}
      </kit-item>
      <kit-item selectable (click)="onExportTransactions()">
        {{ 'micro.transactions.menu.actionsheet.export.title' | translate }}
      </kit-item>
      <kit-item selectable (click)="onEditTransactionsListView()">
        {{ 'micro.category-feed.menu.edit-list-view' | translate }}
      </kit-item>
    </kit-menu>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountMenuComponent {
  private readonly drawers = inject(TransactionDrawersService);
  private readonly known = inject(KnownAccountsService);
  private readonly navigation = inject(MicroNavigationService);
  private readonly store = inject(Store);

  /**
   * Reading a required input before the parent has set it throws. `mainId` is computed lazily, so
   * it first reads the account when the template is rendered.
   */
  readonly account = input.required<Account>();

  /**
   * A plain boolean, worked out once when the component is created, so a later change would not
   * show in an open menu.
   */
  protected readonly hasAccountApplication = hasApplication('pac-mf-account');
  /**
   * The id of the main account, which has the details page. Undefined while it is unknown whether this account is a
   * shadow account.
   */
  protected readonly mainId = computed(() => this.known.find(this.account().publicId)?.accountId.publicId);

  protected onOpenAccountDetails(mainId: string): void {
    void this.navigation.goToAccountDetails(mainId);
  }

  protected onRenameAccount({ isShadowAccount, name, publicId, shadowAccounts = [] }: Account): void {
    // An ordinary account gives `undefined`, while a shadow account gives the names of its parts,
    // so two parts named A and B become `['A', 'B']`. A shadow account without `shadowAccounts`
    // gives an empty array through the default, so the two kinds stay distinguishable.
    const partNames = isShadowAccount ? shadowAccounts.map((part) => part.name) : undefined;
    this.store.dispatch(renameAccountRequest({ publicId, name, partNames }));
  }

  protected onEditTransactions(): void {
    this.store.dispatch(TransactionsListActions.editTransactions());
  }

  protected onExportTransactions(): void {
    void this.drawers.openExport();
  }

  protected onEditTransactionsListView(): void {
    void this.drawers.openListViewSettings();
  }
}
