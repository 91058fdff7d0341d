/*
 * Renders each account as a card with its shadow accounts beneath it, and reports a click as a
 * PickedAccount. Both click handlers go through one method, which asks the optional willSelect
 * guard first and emits select only if the guard agrees. The component keeps no selection of its
 * own: the checkmarks follow the selected flags in the accounts input, so the parent has to pass
 * new data to make a choice visible.
 */
import { ChangeDetectionStrategy, Component, inject, input, LOCALE_ID, output } from '@angular/core';
import { KitCard, KitIcon, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import { AccountPickerBalancePipe } from './account-picker-balance.pipe';

interface PickerShadowAccount {
  readonly id?: string;
  readonly publicId?: string;
  readonly name: string;
  readonly selected?: boolean;
  /**
   * Has no currency of its own; the template formats it in that of the account it belongs to.
   */
  readonly balance: number;
}
export interface PickerAccount {
  readonly regNo?: string;
  readonly accountNo?: string;
  readonly publicId?: string;
  readonly ownerRef?: number;
  readonly name: string;
  readonly ownerName?: string;
  readonly currency: string;
  readonly selected?: boolean;
  readonly balance: {
    /**
     * Null or NaN means that the balance isn't known. The row then shows no amount at all, not
     * even the available one, and the shadow accounts show none either.
     */
    readonly balanceAccount: number | null;
    /**
     * Shown only if it is finite and differs from the booked balance, as 900 does beside 500.
     */
    readonly availableBalance: number;
    readonly overdraft?: boolean;
  };
  /**
   * One entry is enough to disable the account's own row, so that a part has to be picked instead;
   * an empty array counts as none.
   */
  readonly shadowAccounts?: readonly PickerShadowAccount[];
}
export interface PickedAccount {
  readonly selectedAccount: PickerAccount;
  /** The shadow account that was chosen, if the account has any. */
  readonly selectedShadowAccount?: PickerShadowAccount;
}

/** The element has texts of its own, so that they are the same in every application that uses it. */
const texts: Readonly<Record<string, { readonly da: string; readonly en: string }>> = {
  available: { da: 'Til rådighed', en: 'Available' },
  'overdrawn-account': { da: 'Konto er i overtræk', en: 'Account is overdrawn' },
};

/** Lets the customer choose an account, or a shadow account if the account has any. */
@Component({
  selector: 'tmq-account-picker',
  imports: [AccountPickerBalancePipe, KitCard, KitIcon, KitItem, KitSectionHeader],
  template: `
    @for (account of accounts(); track $index) {
      @let balance = account.balance;
      @let booked = balance.balanceAccount;
      @let available = balance.availableBalance;
      <kit-card>
        @if (balance.overdraft) {
          <kit-section-header slot="header" themeColor="warning" [title]="translate('overdrawn-account')" />
        }
        <kit-item
          selectable
          [selected]="!!account.selected"
          [disabled]="!!account.shadowAccounts?.length"
          (click)="onSelectAccount(account)"
        >
          @if (account.selected) {
            <kit-icon slot="start" name="checkmark-selected" />
          }
          <h3>{{ account.name }}</h3>
          <p>{{ account.ownerName }}</p>
          <div slot="end">
            @if (isKnown(booked)) {
              <span class="kit-amount">{{ booked | accountPickerBalance: account.currency }}</span>
              @if (isKnown(available) && available !== booked) {
                <p>{{ translate('available') }}&nbsp;{{ available | accountPickerBalance: account.currency }}</p>
              }
            }
          </div>
        </kit-item>
        @for (part of account.shadowAccounts; track identify($index, part)) {
          <kit-item selectable [selected]="!!part.selected" (click)="onSelectShadowAccount(account, part)">
            @if (part.selected) {
              <kit-icon slot="start" name="checkmark-selected" />
            }
            <h3>{{ part.name }}</h3>
            @if (isKnown(booked)) {
              <span slot="end" class="kit-amount">{{ part.balance | accountPickerBalance: account.currency }}</span>
            }
          </kit-item>
        }
      </kit-card>
    }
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
export class AccountPickerComponent {
  /**
   * An English locale such as en-GB gives en, and every other locale gives da.
   */
  private readonly language = inject(LOCALE_ID).startsWith('en') ? 'en' : 'da';

  readonly accounts = input<readonly PickerAccount[]>([]);
  /** Called before a choice is emitted; returns false to refuse it. */
  readonly willSelect = input<(picked: PickedAccount) => boolean | Promise<boolean>>();
  // eslint-disable-next-line @angular-eslint/no-output-native -- the name that its users bind
  readonly select = output<PickedAccount>();

  /**
   * False for null, NaN and the infinities, so the template passes only real numbers to the pipe.
   * Zero is finite and is still shown.
   */
  protected readonly isKnown = (amount: number | null): amount is number => Number.isFinite(amount);
  /**
   * Both ids of a shadow account are optional and names may repeat, so the index makes the key
   * unique: a second part called Ferie gives 1-Ferie.
   */
  protected readonly identify = (index: number, { name }: PickerShadowAccount) => `${index}-${name}`;

  protected translate(key: string): string {
    // An unknown key is shown as it is instead of failing.
    return texts[key]?.[this.language] ?? key;
  }

  protected onSelectAccount(selectedAccount: PickerAccount): Promise<void> {
    return this.choose({ selectedAccount });
  }

  protected onSelectShadowAccount(
    selectedAccount: PickerAccount,
    selectedShadowAccount: PickerShadowAccount,
  ): Promise<void> {
    return this.choose({ selectedAccount, selectedShadowAccount });
  }

  private async choose(picked: PickedAccount): Promise<void> {
    // Without a guard the optional call gives undefined, which becomes true; a false from the
    // guard stays false. The await accepts a plain boolean as well as a promise. If the guard
    // throws or rejects, nothing is emitted.
    const mayBeChosen = (await this.willSelect()?.(picked)) ?? true;
    if (mayBeChosen) this.select.emit(picked);
  }
}
