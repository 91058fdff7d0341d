import { inject, Injectable, LOCALE_ID } from '@angular/core';
import { CopenhagenDateFormatter } from '@tx-q7700/corvelle-sdk';
import { toDay } from '@tx-q7700/kit';

@Injectable({ providedIn: 'root' })
export class TimeOrDateService {
  private readonly formatter = new CopenhagenDateFormatter(inject(LOCALE_ID));

  /** The time of something from today, to the second, else its date. */
  getFormattedTimeOrDate(timestamp: number | null | undefined): string | undefined {
    if (!timestamp) return undefined;
    const isToday = toDay(new Date(timestamp), 'copenhagen') === toDay(new Date(), 'copenhagen');
    return this.formatter.format(timestamp, isToday ? 'mediumTime' : 'mediumDate');
  }
}
