import { formatDate } from '@angular/common';
import { inject, Injectable, LOCALE_ID } from '@angular/core';

/** Writes dates in the app's language. */
@Injectable({ providedIn: 'root' })
export class DateFormatService {
  private readonly locale = inject(LOCALE_ID);

  /** Months count from 0; without a month it is January, without a year 2000. */
  formatDate(format: string, { year, month }: { year?: number; month?: number }): string {
    return this.formatDateObj(format, new Date(year || 2000, month ?? 0));
  }

  formatDateObj(format: string, date: Date): string {
    return formatDate(date, format, this.locale);
  }
}
