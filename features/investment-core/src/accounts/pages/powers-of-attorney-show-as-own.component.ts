/*
 * Keeps a private copy of the given account groups, lets the template switch accounts in it on and
 * off, and saves the result as two lists of ids, one for custody and one for pool accounts. The
 * save runs inside an order, whose outcome decides what follows. When it is done, the modal closes
 * with the changed groups; when it is refused, the modal stays open with the choice intact; when
 * it is unknown, the modal closes without a result.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AccountNumberPipe, Orders } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitCard,
  KitFooter,
  KitLoadingOverlay,
  KitOption,
  KitSectionHeader,
  KitTitle,
  ModalRef,
} from '@tx-q7700/kit';
import { InvestmentPreferenceKey as Keys } from '../../contract';
import { ToastHelperService } from '../../shell';
import { SettingsService } from '../../gateway';
import { ColorizeValueDirective, FormatAmountPipe, FormatPercentagePipe } from '../../kit';
import type { AccountGroup, CustodyAccount, PoolAccount } from '../../gateway';

/**
 * Lets the customer choose which accounts of other people are shown among his own. The modal's result is the changed
 * groups, after they have been saved.
 */
@Component({
  selector: 'cx3-powers-of-attorney-show-as-own',
  imports: [
    AccountNumberPipe,
    ColorizeValueDirective,
    FormatAmountPipe,
    FormatPercentagePipe,
    KitButton,
    KitCard,
    KitFooter,
    KitLoadingOverlay,
    KitOption,
    KitSectionHeader,
    KitTitle,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  templateUrl: './powers-of-attorney-show-as-own.component.html',
  styleUrl: '../../kit/styles/close-sections.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PowersOfAttorneyShowAsOwnComponent {
  private readonly modal = inject(ModalRef);
  private readonly orders = inject(Orders);
  private readonly settings = inject(SettingsService);
  private readonly toasts = inject(ToastHelperService);
  private readonly translate = inject(TranslateService);

  /**
   * A new value makes `data` start from a fresh copy, which drops toggles that haven't been saved.
   */
  readonly holdings = input<readonly AccountGroup[]>([]);

  /** A copy, because the page must not show the choice before it has been saved. */
  protected readonly data = linkedSignal(() => structuredClone(this.holdings()) as AccountGroup[]);
  /**
   * Groups with no accounts at all are left out, and so is an empty list inside a group, so no
   * empty card or heading needs handling.
   */
  protected readonly sections = computed(() =>
    this.data()
      .map(({ groupName, custodyAccounts, poolAccounts }) => ({
        groupName,
        lists: [custodyAccounts ?? [], poolAccounts ?? []].filter(({ length }) => length > 0),
      }))
      .filter(({ lists }) => lists.length > 0),
  );
  protected readonly didChange = signal(false);
  protected readonly isSaving = signal(false);

  /**
   * Changes the account in place, so `data` doesn't notify and `sections` keeps its lists. These
   * hold the same objects and therefore show the new value. `didChange` stays true even if the
   * customer toggles back.
   */
  protected toggle(account: CustodyAccount | PoolAccount): void {
    account.showAsOwn = !account.showAsOwn;
    this.didChange.set(true);
  }

  protected async onSaveClicked(): Promise<void> {
    const groups = this.data();
    const choice = {
      [Keys.powerOfAttorneyCustodyAccountsShowAsOwn]: idsOf(groups.flatMap((group) => group.custodyAccounts ?? [])),
      [Keys.powerOfAttorneyPoolAccountsShowAsOwn]: idsOf(groups.flatMap((group) => group.poolAccounts ?? [])),
    };
    const name = this.translate.instant('powers-of-attorney.show-as-own-name') as string;
    this.isSaving.set(true);
    const { outcome, wasShownElsewhere } = await this.orders.place(
      { name, about: 'show as own', change: choice },
      ({ send }) => send(this.settings.saveSettings(choice)),
    );
    this.isSaving.set(false);
    if (outcome === 'done') {
      if (!wasShownElsewhere) this.toasts.showToast('powers-of-attorney.show-as-own-success-toast-message', 'success');
      return this.modal.close(groups);
    }
    // Reached for every outcome except `done`, so the settings service is told to drop a choice
    // that isn't confirmed.
    this.settings.takeBack(choice);
    if (!wasShownElsewhere)
      this.toasts.showToast(outcome === 'refused' ? undefined : 'powers-of-attorney.show-as-own-unknown');
    // Closing makes the page load the accounts again, so that the customer can check the outcome.
    if (outcome === 'unknown') await this.modal.close();
  }
}

/**
 * An account without a public id is skipped even if it is chosen: of a chosen "a", an unchosen "b"
 * and a chosen one without id, the result is ["a"].
 */
const idsOf = (accounts: readonly (CustodyAccount | PoolAccount)[]): string[] =>
  accounts.flatMap(({ showAsOwn, accountNumber: { publicId } }) => (showAsOwn && publicId ? [publicId] : []));
