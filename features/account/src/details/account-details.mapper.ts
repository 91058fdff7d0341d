/*
 * Turns an account and its optional details into the labelled rows of the details tab. A table
 * first pairs each label key with a raw value; rows without a value are then dropped, and the rest
 * are translated and formatted. The order of the table is the order on screen.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { FormatNumberService } from '@tx-q7700/corvelle-sdk';
import type { KeyValueItem } from '@tx-q7700/kit';
import type { Account, AccountDetails } from '../gateway';

export interface KeyValueView {
  readonly isOverdraft: boolean;
  readonly items: readonly KeyValueItem[];
}

@Injectable({ providedIn: 'root' })
export class AccountDetailsMapper {
  private readonly numbers = inject(FormatNumberService);
  private readonly translate = inject(TranslateService);

  /** Creates the rows for the customer. Rows without a value are left out, also if `details` could not be loaded. */
  mapAccountDetailsToKeyItemList(account?: Account, details?: AccountDetails): KeyValueView {
    // Without an account there are no rows, even if details are given.
    if (!account) return { isOverdraft: false, items: [] };
    const { balance, disposalAmount, reservedAmount } = account;
    // Zero, negative and missing amounts all become null, which removes the row.
    const aboveZero = (amount?: number | null) => (amount && amount > 0 ? amount : null);
    // A balance of 0 stays, but a disposal amount of 0 becomes null and its row goes. With balance
    // 0, reserved amount 0 and draw right 5000, the balance and draw right are shown and the
    // reserved amount isn't.
    const rows: [label: string, value: string | number | null | undefined][] = [
      ['account-details.balance', balance.amount],
      ['account-details.disposal-amount', (account.showAmountAtDisposal && disposalAmount?.amount) || null],
      ['account-details.account-owner', account.ownerName],
      ['account-details.currency', balance.currencyCode],
      ['account-details.draw-right', aboveZero(details?.drawRight?.amount)],
      ['account-details.reserved-amount', aboveZero(reservedAmount?.amount)],
      ['account-details.account-number', account.accountNumberForDisplay],
      ['account-details.account-iban', account.iban],
      ['account-details.bic-swift', account.swift],
    ];
    // Numbers get the customer's number format, while strings such as the IBAN pass unchanged.
    return {
      isOverdraft: account.isOverdraft,
      items: rows
        .filter(([, value]) => value || value === 0)
        .map(([label, value]) => ({
          key: this.translate.instant(label) as string,
          values: [typeof value === 'number' ? this.numbers.formatNumber(value) : value!],
        })),
    };
  }
}
