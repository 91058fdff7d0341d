import { inject, Injectable, LOCALE_ID } from '@angular/core';
import { writeDate } from '@tx-q7700/corvelle-sdk';

/** Formats payment dates in UTC, because they are stored as midnight UTC. */
@Injectable({ providedIn: 'root' })
export class FormattedDateService {
  private readonly locale = inject(LOCALE_ID);

  /** `epoch` is in seconds. Returns a date such as "31.12.2024". */
  getFormattedDate(epoch: number): string {
    return writeDate(epoch * 1000, 'dd.MM.yyyy', this.locale, 'UTC');
  }
}
