import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonToggle } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitItem, KitTitle } from '@tx-q7700/kit';
import { getTransactionListViewSettingsState, TransactionListViewSettingsActions as Settings } from '../../contract';
import { getShowsCategories } from '../../store/selectors';

/** Lets the customer choose what each row of the account's list shows. */
@Component({
  selector: 'tmq-transaction-list-edit-view-drawer',
  imports: [IonToggle, KitCard, KitItem, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'micro.category-feed.menu.edit-list-view' | translate }}</kit-title>
    @if (settings(); as settings) {
      <kit-card>
        <kit-item>
          <h3>{{ 'micro.transactions.menu.actionsheet.edit-list-view.show-icon' | translate }}</h3>
          <ion-toggle
            slot="end"
            [attr.aria-label]="'micro.transactions.menu.actionsheet.edit-list-view.show-icon' | translate"
            [checked]="settings.showIcon"
            (ionChange)="onShowIconChange($event.detail.checked)"
          />
        </kit-item>
        @if (isOptedIn()) {
          <kit-item>
            <h3>{{ 'micro.transactions.menu.actionsheet.edit-list-view.show-category' | translate }}</h3>
            <ion-toggle
              slot="end"
              [attr.aria-label]="'micro.transactions.menu.actionsheet.edit-list-view.show-category' | translate"
              [checked]="settings.showCategory"
              (ionChange)="onShowCategoryChange($event.detail.checked)"
            />
          </kit-item>
        }
        <kit-item>
          <h3>{{ 'micro.transactions.menu.actionsheet.edit-list-view.show-balance' | translate }}</h3>
          <ion-toggle
            slot="end"
            [attr.aria-label]="'micro.transactions.menu.actionsheet.edit-list-view.show-balance' | translate"
            [checked]="settings.showBalance"
            (ionChange)="onShowBalanceChange($event.detail.checked)"
          />
        </kit-item>
      </kit-card>
      <p class="kit-text-sml">
        {{ 'micro.transactions.menu.actionsheet.edit-list-view.edit-list-footer' | translate }}
      </p>
    }
  `,
  styles: `
    p {
      margin-top: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionListEditViewDrawerComponent {
  private readonly store = inject(Store);
  protected readonly settings = this.store.selectSignal(getTransactionListViewSettingsState);
  protected readonly isOptedIn = this.store.selectSignal(getShowsCategories);

  protected onShowIconChange(showIcon: boolean): void {
    this.store.dispatch(Settings.toggleTransactionListViewSettingShowIcon({ showIcon }));
  }

  protected onShowCategoryChange(showCategory: boolean): void {
    this.store.dispatch(Settings.toggleTransactionListViewSettingShowCategory({ showCategory }));
  }

  protected onShowBalanceChange(showBalance: boolean): void {
    this.store.dispatch(Settings.toggleTransactionListViewSettingShowBalance({ showBalance }));
  }
}
