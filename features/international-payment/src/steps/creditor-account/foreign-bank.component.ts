/*
 * Shows name and address of the bank that belongs to an IBAN, or a notice that none was found. The
 * address is first reduced to its non-empty `lines`, which the template joins with line breaks.
 * The country comes last and only if the parent could name it, because the bank's address holds
 * just the code.
 */
import { TitleCasePipe, UpperCasePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitEmptyState } from '@tx-q7700/kit';
import type { ForeignBank } from '../../contract';

/** Shows the bank of an IBAN. `foreignBank` is null if none was found, and undefined while it is unknown. */
@Component({
  selector: 'app-foreign-bank',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitCard, KitEmptyState, TitleCasePipe, TranslatePipe, UpperCasePipe],
  template: `
    @if (foreignBank() !== undefined) {
      <kit-card flat hasPadding class="foreign-bank-card">
        @if (foreignBank(); as bank) {
          @for (line of lines(); track $index) {
            {{ line | titlecase }}
            @if (!$last || countryName()) {
              <br />
            }
          }
          @if (countryName(); as country) {
            {{ country | titlecase }} ({{ bank.address.countryCode | uppercase }})
          }
        } @else {
          <kit-empty-state
            [title]="'create-payment.views.creditor-account.bank-not-found-title' | translate"
            [subtitle]="
              'create-payment.views.creditor-account.bank-not-found-subtitle' | translate: { bankName: bankName() }
            "
          />
        }
      </kit-card>
    }
  `,
})
export class ForeignBankComponent {
  /**
   * Undefined renders nothing at all, not even the card, so the parent must not pass null while a
   * check is still running.
   */
  readonly foreignBank = input<ForeignBank | null>();
  readonly countryName = input<string | null>(null);
  /** The name of the customer's own bank. */
  readonly bankName = input('');

  /**
   * Parts that are empty or absent leave no blank line. With zip "1000" and no city, the last line
   * is "1000" without a trailing space. Without a bank the list is empty.
   */
  protected readonly lines = computed(() => {
    const bank = this.foreignBank();
    if (!bank) return [];
    const { street1, street2, zip, city } = bank.address;
    return [bank.name, street1, street2, [zip, city].filter(Boolean).join(' ')].filter(Boolean);
  });
}
