/*
 * Chooses between time and date by comparing calendar days in Copenhagen, whatever the time zone
 * of the device.
 */
import { inject, Injectable, LOCALE_ID } from '@angular/core';
import { CopenhagenDateFormatter } from '@tx-q7700/corvelle-sdk';
import { toDay } from '@tx-q7700/kit';

@Injectable({ providedIn: 'root' })
export class TimeOrDateService {
  private readonly formatter = new CopenhagenDateFormatter(inject(LOCALE_ID));

  /** Returns the time with seconds if it is today, otherwise the date. */
  getFormattedTimeOrDate(timestamp: number | null | undefined): string | undefined {
    // Zero counts as missing too.
    if (!timestamp) return undefined;
    // At 23:30 UTC it is already the next day in Copenhagen.
    const isToday = toDay(new Date(timestamp), 'copenhagen') === toDay(new Date(), 'copenhagen');
    return this.formatter.format(timestamp, isToday ? 'mediumTime' : 'mediumDate');
  }
}
