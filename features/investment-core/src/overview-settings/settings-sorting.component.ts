/*
 * Shows the two current sort orders and opens a modal to change either of them. Both modals get
 * the settings signal together with callbacks that translate a choice into the matching preference
 * key. The choice is emitted through `settingChanged`, and the rows change once the parent passes
 * new `settings`.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import {
  type CustodyAccountsSortOrder,
  InvestmentPreferenceKey as Key,
  type PreferenceItem,
  type SecuritiesAndPoolsSortOrder,
} from '../contract';
import { InvestmentModalsService } from '../shell';
import { CUSTODY_ACCOUNT_ORDERS, SECURITY_ORDERS, type SortingSettings } from './overview-settings';

/** How accounts and securities are sorted. The customer changes this in drawers. */
@Component({
  selector: 'cx3-settings-sorting',
  imports: [KitCard, KitItem, KitSectionHeader, TranslatePipe],
  template: `
    <kit-section-header [title]="'investment.settings.sorting.title' | translate" />
    <kit-card>
      <kit-item selectable disclosure="arrow-more" data-testid="sort-custody-accounts" (click)="sortCustodyAccounts()">
        <h3>{{ 'investment.settings.sorting.custody-accounts' | translate }}</h3>
        <p>{{ custodyAccountOrders[settings().custodyAccounts] | translate }}</p>
      </kit-item>
      <kit-item selectable disclosure="arrow-more" data-testid="sort-securities" (click)="sortSecurities()">
        <h3>{{ 'investment.settings.sorting.securities-and-pools' | translate }}</h3>
        <p>
          {{ securityOrders[settings().securitiesAndPools] | translate }}
        </p>
      </kit-item>
    </kit-card>
  `,
  styleUrl: '../kit/styles/close-part.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SettingsSortingComponent {
  private readonly modals = inject(InvestmentModalsService);
  /**
   * Maps a sort order to its translation key. The Record type makes the compiler demand an entry
   * for every order, so a new enum value needs a label too.
   */
  protected readonly custodyAccountOrders = CUSTODY_ACCOUNT_ORDERS;
  protected readonly securityOrders = SECURITY_ORDERS;

  readonly settings = input.required<SortingSettings>();
  readonly settingChanged = output<PreferenceItem>();

  /**
   * Passes `settings` uncalled, so the modal can read the present value while it stays open.
   */
  protected sortCustodyAccounts(): void {
    const componentProps = {
      settings: this.settings,
      // Saves the kind of order, such as NAME or CUSTOM. The sequence that belongs to CUSTOM is a
      // separate setting.
      selectionChange: (value: CustodyAccountsSortOrder) =>
        this.settingChanged.emit({ key: Key.overviewCustodyAccountsSortOrder, value }),
      // The values must be the `publicId` of the accounts, since `sortingOf` compares the saved
      // list with these. An account missing from the list is sorted first.
      customSortingChange: (value: string[]) =>
        this.settingChanged.emit({ key: Key.overviewCustodyAccountsCustomOrder, value }),
    };
    this.modals.showModal('OVERVIEW_SETTINGS_CUSTODY_ACCOUNTS_SORTING', { modalConfig: { componentProps } });
  }

  /**
   * Pool accounts share this one order with the securities, so a single callback is enough.
   */
  protected sortSecurities(): void {
    const componentProps = {
      settings: this.settings,
      selectionChange: (value: SecuritiesAndPoolsSortOrder) =>
        this.settingChanged.emit({ key: Key.overviewSecuritiesSortOrder, value }),
    };
    this.modals.showModal('OVERVIEW_SETTINGS_SECURITIES_SORTING', { modalConfig: { componentProps } });
  }
}
