import { inject, Injectable, LOCALE_ID } from '@angular/core';
import { writeDate } from '@tx-q7700/corvelle-sdk';

/** Payment dates are days: midnight UTC, whatever the customer's clock says. */
@Injectable({ providedIn: 'root' })
export class FormattedDateService {
  private readonly locale = inject(LOCALE_ID);

  /** The day on which so many seconds have passed since 1970, as "31.12.2024". */
  getFormattedDate(epoch: number): string {
    return writeDate(epoch * 1000, 'dd.MM.yyyy', this.locale, 'UTC');
  }
}
