/*
 * Splits a list of accounts into an optional leading account and a card with the rest, and draws
 * both through one shared row template. The inputs feed shown, which drops hidden accounts, and
 * leading and others then divide what remains. Presses on a row go out as outputs for the parent
 * to handle, while a swipe to transfer goes straight to the store. The component keeps no state of
 * its own: the button for hidden accounts only emits, so the parent has to change
 * isShowingHiddenAccounts in answer.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitIcon } from '@tx-q7700/kit';
import { startTransfer } from '../../core/contract';
import type { AccountItem, AccountListItem } from './account-list-item';
import { AccountListCardItemComponent, ExternalAccountListCardItemComponent } from './account-list-rows.component';

/**
 * The template row picks the component by item.type, and whatever is not 'ACCOUNT' takes the
 * external branch. A third type in the union would therefore need a branch of its own here.
 */
@Component({
  selector: 'tmq-account-list-container',
  imports: [
    AccountListCardItemComponent,
    ExternalAccountListCardItemComponent,
    KitButton,
    KitCard,
    KitIcon,
    NgTemplateOutlet,
    TranslatePipe,
  ],
  template: `
    @if (leading(); as account) {
      <ng-container [ngTemplateOutlet]="row" [ngTemplateOutletContext]="{ $implicit: account, leads: true }" />
    }
    @if (others().length) {
      <kit-card>
        @for (item of others(); track item.accountNumber.publicId) {
          <ng-container [ngTemplateOutlet]="row" [ngTemplateOutletContext]="{ $implicit: item, leads: false }" />
        }
      </kit-card>
    }
    @if (!hasVisibleAccounts() && !isShowingHiddenAccounts()) {
      <kit-card hasPadding>
        <p class="kit-center kit-muted">
          {{ 'account-list-card.no-visible-accounts-empty-state.subtitle' | translate }}
        </p>
      </kit-card>
    }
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
    <ng-template #row let-item let-leads="leads">
      @if (item.type === 'ACCOUNT') {
        <tmq-account-list-card-item
          [account]="item"
          [leads]="leads"
          [headingLevel]="headingLevel()"
          [isShowingHiddenAccounts]="isShowingHiddenAccounts()"
          [swipeActionsEnabled]="isPhone"
          (swipeActionOpenTransfer)="openTransfer($event)"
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
    </ng-template>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountListContainerComponent {
  /**
   * Decides whether the rows get swipe actions, so it is read once and passed down unchanged.
   */
  protected readonly isPhone = inject(Platform).is('hybrid');
  private readonly store = inject(Store);

  readonly accountList = input.required<readonly AccountListItem[]>();
  /** The level of the headings with the accounts' names: one below the heading of the list. */
  readonly headingLevel = input(3);
  /** Shows the first account above the others, with its balance in large type. */
  readonly hasLead = input(false);
  readonly hasHiddenAccounts = input(false);
  /**
   * Comes from the parent and is not worked out from accountList. While it stays true, an empty
   * list shows no message at all.
   */
  readonly hasVisibleAccounts = input(true);
  readonly isShowingHiddenAccounts = input(false);
  readonly isLoadingExternalAccounts = input(false);
  readonly errorExternalAccounts = input(false);
  readonly accountItemClicked = output<AccountListItem>();
  readonly shadowAccountClicked = output<{ account: AccountItem; shadowAccountPublicId: string }>();
  readonly toggleHiddenAccountsClicked = output<void>();

  /**
   * Compares with false because isVisible is optional on external accounts: one without the field
   * counts as visible. A plain truth test would hide it.
   */
  protected readonly shown = computed(() =>
    this.accountList().filter(({ isVisible }) => isVisible !== false || this.isShowingHiddenAccounts()),
  );
  /**
   * Looks only at the first shown account. If that one is external nothing leads, even when an
   * ordinary account comes second.
   */
  protected readonly leading = computed(() => {
    const first = this.shown()[0];
    return this.hasLead() && first?.type === 'ACCOUNT' ? first : undefined;
  });
  /**
   * Leaves out the leading account so that it is not drawn twice. With A, B and C shown, a leading
   * A leaves B and C for the card; without a lead all three go there.
   */
  protected readonly others = computed(() => (this.leading() ? this.shown().slice(1) : this.shown()));

  protected openTransfer({ accountNumber }: AccountItem): void {
    const initialValues = { fromPublicId: accountNumber.publicId };
    this.store.dispatch(startTransfer({ transferAndPayBillParameters: { initialValues } }));
  }
}
