import { inject, Injectable, LOCALE_ID } from '@angular/core';
import { CopenhagenDateFormatter } from '@tx-q7700/corvelle-sdk';

@Injectable({ providedIn: 'root' })
export class TimeOrDateService {
  private readonly formatter = new CopenhagenDateFormatter(inject(LOCALE_ID));

  /** The time of something from today, to the second, else its date. */
  getFormattedTimeOrDate(timestamp: number | null | undefined): string | undefined {
    if (!timestamp) return undefined;
    const isToday = this.day(timestamp) === this.day(Date.now());
    return this.formatter.format(timestamp, isToday ? 'mediumTime' : 'mediumDate');
  }

  private day(timestamp: number): string {
    return this.formatter.format(timestamp, 'yyyy-MM-dd');
  }
}
