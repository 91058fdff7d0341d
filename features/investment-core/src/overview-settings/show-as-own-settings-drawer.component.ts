/*
 * Lists other people's accounts in up to two blocks, one for custody accounts and one for pool
 * accounts, with a checkbox-like option per account. A toggle goes straight to the callback of its
 * block, and the checked state is read back from `settings`, so no state is kept here.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitOption, KitSectionHeader, KitTitle } from '@tx-q7700/kit';
import type { CustodyAccount, PoolAccount } from '../gateway';
import type { PowerOfAttorneySettings } from './overview-settings';

/**
 * Receives the account and its new state, not the resulting list. The caller works out what to
 * save.
 */
type Toggle<T> = (account: T, checked: boolean) => void;

/** Lets the customer choose which accounts of other people are shown among his own. */
@Component({
  selector: 'cx3-show-as-own-settings-drawer',
  imports: [KitCard, KitOption, KitSectionHeader, KitTitle, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ 'investment.settings.power-of-attorney.drawer.title' | translate }}</kit-title>
    @for (block of blocks(); track block.title) {
      <section>
        <kit-section-header [title]="block.title | translate" />
        <kit-card>
          @for (account of block.accounts; track account.accountNumber.publicId) {
            <kit-option [checked]="account.showAsOwn" (checkedChange)="block.toggle?.($any(account), $event)">
              <h3>{{ account.name }}</h3>
              <p>{{ account.ownerName }}</p>
            </kit-option>
          }
        </kit-card>
      </section>
    }
  `,
  styleUrl: '../kit/styles/close-sections.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShowAsOwnSettingsDrawerComponent {
  /** Returns the present settings. They are reset if a change can't be saved. */
  readonly settings = input.required<() => PowerOfAttorneySettings>();
  /**
   * Optional, as is the callback for pool accounts: the template calls it with `?.`, so without it
   * a toggle reports nothing.
   */
  readonly toggleCustodyAccount = input<Toggle<CustodyAccount>>();
  readonly togglePoolAccount = input<Toggle<PoolAccount>>();

  /**
   * Keeps a callback together with the accounts it accepts, which the `$any` in the template
   * relies on. In `settings()()` the first call reads the input and the second the function passed
   * in; if that is a signal, the blocks follow its changes. A kind without accounts is dropped,
   * heading included. Titles must differ because the template tracks blocks by them.
   */
  protected readonly blocks = computed(() =>
    [
      {
        title: 'investment.settings.power-of-attorney.drawer.custody-accounts',
        accounts: this.settings()().custodyAccounts,
        toggle: this.toggleCustodyAccount(),
      },
      {
        title: 'investment.settings.power-of-attorney.drawer.pool-accounts',
        accounts: this.settings()().poolAccounts,
        toggle: this.togglePoolAccount(),
      },
    ].filter(({ accounts }) => accounts.length > 0),
  );
}
