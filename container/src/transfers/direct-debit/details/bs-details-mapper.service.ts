/*
 * Converts agreement data, without any state, into the shapes for detail rows, payment rows and
 * the account field.
 */
import { Injectable } from '@angular/core';
import type { BsPaymentItem, DetailRow } from '../../recurring/contract';
import type { PresentAccount } from '../account-picker/account-picker-field.component';
import type { BsDetails } from '../contract';

/** Maps an agreement to the rows that its page shows. */
@Injectable({ providedIn: 'root' })
export class BsDetailsMapperService {
  mapDetails({ detailLines = [] }: Partial<BsDetails>): DetailRow[] {
    // Takes the first value of a line; a line with no values gives an empty text.
    return detailLines.map(({ key, values }) => ({ key, value: values[0] ?? '' }));
  }

  mapPaymentLines(paymentLines: BsDetails['paymentLines'] = []): BsPaymentItem[] {
    return paymentLines.map(({ amount, date }) => ({
      amount: { amount, currencyCode: 'DKK' },
      date,
      avatar: 'transaction-bs',
    }));
  }

  /**
   * Joins the names: "Budget" and "Rent" give "Budget - Rent", and "Budget" alone stays as it is.
   * Without an account name the display name is empty, even if a shadow account name exists.
   */
  mapSelectedAccountToSelectedAccount(details: Partial<BsDetails>): PresentAccount {
    const { regNo = '', accountNo = '', accountName = '', shadowAccountId, shadowAccountName } = details;
    return {
      displayName: accountName && [accountName, shadowAccountName].filter(Boolean).join(' - '),
      selectedAccount: { regNo, accountNo, name: accountName },
      selectedShadowAccount: { id: shadowAccountId, name: shadowAccountName },
    };
  }
}
