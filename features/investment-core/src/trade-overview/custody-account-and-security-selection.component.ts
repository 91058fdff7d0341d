/*
 * Prepares the lists for two filters, custody account and security, and leaves the selection to
 * the parent, which passes the selected ids in and receives changes through the outputs. From the
 * ids it computes positions in the lists, where the securities have an extra first entry for all
 * of them.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { IonSelect, IonSelectOption } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitFormField, KitLoadingOverlay } from '@tx-q7700/kit';
import { AmountFormats } from '../shell';
import type { HistoryCustodyAccount, HistorySecurity } from '../gateway';

const LONGEST_NAME = 20;

/**
 * A name of 25 characters becomes its first 20 followed by three dots, while one of exactly 20
 * stays whole. The item is copied, so the full name remains available and the input is unchanged.
 */
const withTruncatedName = <T extends { name: string }>(item: T) => ({
  ...item,
  truncatedName: item.name.length > LONGEST_NAME ? `${item.name.slice(0, LONGEST_NAME)}...` : item.name,
});

/** Lets the customer filter the history by custody account and security. */
@Component({
  selector: 'cx3-custody-account-and-security-selection',
  imports: [AmountPipe, IonSelect, IonSelectOption, KitFormField, KitLoadingOverlay, TranslatePipe],
  templateUrl: './custody-account-and-security-selection.component.html',
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 14rem), 1fr));
      gap: 0 12px;
      margin-bottom: -1.625rem; /* removes the space for an error message, which these fields never have */
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustodyAccountAndSecuritySelectionComponent {
  readonly custodyAccounts = input.required<readonly HistoryCustodyAccount[]>();
  readonly securities = input.required<readonly HistorySecurity[]>();
  readonly selectedCustodyAccountPublicId = input('');
  readonly selectedSecurityId = input('');
  readonly loadingCustodyAccounts = input(false, { transform: booleanAttribute });
  readonly loadingSecurities = input(false, { transform: booleanAttribute });
  readonly custodyAccountSelectionChange = output<string>();
  /** Null means all securities. */
  readonly securitySelectionChange = output<string | null>();

  protected readonly amountFormat = AmountFormats[0];
  protected readonly accountItems = computed(() => this.custodyAccounts().map(withTruncatedName));
  /**
   * This is -1 if no account has the selected id, for example while the list is empty.
   */
  protected readonly selectedAccountIndex = computed(() =>
    this.custodyAccounts().findIndex(
      ({ accountNumber }) => accountNumber.publicId === this.selectedCustodyAccountPublicId(),
    ),
  );
  /** The first item means all securities. */
  protected readonly securityItems = computed(() =>
    [{ name: '', securityId: null }, ...this.securities()].map(withTruncatedName),
  );
  /**
   * The added 1 skips the entry for all securities: the second security, at index 1, is at
   * position 2. An unknown id gives 1 + -1 = 0, which selects all securities. Keep this in step
   * with the extra entry above.
   */
  protected readonly selectedSecurityIndex = computed(
    () => 1 + this.securities().findIndex(({ securityId }) => securityId === this.selectedSecurityId()),
  );
}
