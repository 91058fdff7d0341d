/*
 * Shows how many accounts are marked `showAsOwn` and opens a modal in which the marks can be
 * changed. The modal receives the settings signal and two callbacks, one for each kind of account.
 * A callback turns a single toggle into the full list of marked ids and emits it for saving.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import { InvestmentPreferenceKey as Key, type PreferenceItem } from '../contract';
import { InvestmentModalsService } from '../shell';
import type { CustodyAccount, PoolAccount } from '../gateway';
import type { PowerOfAttorneySettings } from './overview-settings';

/** The number of other people's accounts that are shown among the customer's own. He chooses them in a drawer. */
@Component({
  selector: 'cx3-settings-power-of-attorney',
  imports: [KitCard, KitItem, KitSectionHeader, TranslatePipe],
  template: `
    <kit-section-header [title]="'investment.settings.power-of-attorney.title' | translate" />
    <kit-card>
      <kit-item selectable disclosure="arrow-more" data-testid="show-as-own" (click)="choose()">
        <h3>{{ 'investment.settings.power-of-attorney.show-as-own' | translate }}</h3>
        <p>{{ 'investment.settings.power-of-attorney.count' | translate: count() }}</p>
      </kit-item>
    </kit-card>
  `,
  styleUrl: '../kit/styles/close-part.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SettingsPowerOfAttorneyComponent {
  private readonly modals = inject(InvestmentModalsService);

  readonly settings = input.required<PowerOfAttorneySettings>();
  readonly settingChanged = output<PreferenceItem>();

  /**
   * Both kinds of account are counted together: one of two custody accounts and one of one pool
   * account give a count of 2 and a total of 3.
   */
  protected readonly count = computed(() => {
    const { custodyAccounts, poolAccounts } = this.settings();
    const all = [...custodyAccounts, ...poolAccounts];
    return { count: all.filter(({ showAsOwn }) => showAsOwn).length, total: all.length };
  });

  protected choose(): void {
    // `accounts` is a function so that the list is read at the moment of the toggle. With a list
    // fixed when the modal opens, marking A and then B would save just B and lose A.
    const change = (key: Key, accounts: () => readonly (CustodyAccount | PoolAccount)[]) => {
      return ({ accountNumber: { publicId } }: CustodyAccount | PoolAccount, checked: boolean) => {
        // The toggled account takes its new state and the others keep theirs. If A is marked,
        // checking B gives A and B, while unchecking A gives an empty list.
        const shown = accounts().flatMap(({ accountNumber, showAsOwn }) =>
          (accountNumber.publicId === publicId ? checked : showAsOwn) ? [accountNumber.publicId] : [],
        );
        this.settingChanged.emit({ key, value: shown });
      };
    };
    // The signal itself is passed, not its value, so the open modal sees later changes.
    const componentProps = {
      settings: this.settings,
      toggleCustodyAccount: change(Key.powerOfAttorneyCustodyAccountsShowAsOwn, () => this.settings().custodyAccounts),
      togglePoolAccount: change(Key.powerOfAttorneyPoolAccountsShowAsOwn, () => this.settings().poolAccounts),
    };
    this.modals.showModal('OVERVIEW_SETTINGS_CUSTODY_ACCOUNTS_SHOW_AS_OWN', { modalConfig: { componentProps } });
  }
}
