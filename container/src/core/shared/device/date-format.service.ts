import { formatDate } from '@angular/common';
import { inject, Injectable, LOCALE_ID } from '@angular/core';

/** Formats dates in the app's language. */
@Injectable({ providedIn: 'root' })
export class DateFormatService {
  private readonly locale = inject(LOCALE_ID);

  /** Months begin with 0. The default is January 2000. */
  formatDate(format: string, { year, month }: { year?: number; month?: number }): string {
    return this.formatDateObj(format, new Date(year || 2000, month ?? 0));
  }

  formatDateObj(format: string, date: Date): string {
    return formatDate(date, format, this.locale);
  }
}
