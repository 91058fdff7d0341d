import { formatDate } from '@angular/common';
import { inject, Injectable, LOCALE_ID } from '@angular/core';
import { toDate, toDay } from '@tx-q7700/kit';
import { BanTranslationService } from '../core/ban-translation.service';

/** Formats dates and times from the insurance partner. */
@Injectable({ providedIn: 'root' })
export class BanDateFormatService {
  private readonly isEnglish = inject(LOCALE_ID) === 'en';
  private readonly texts = inject(BanTranslationService);

  /** Formats a date of a policy. Text that isn't a date is returned unchanged. */
  formatDay(text: string): string {
    const [day] = text.split('T');
    return isDay(day) ? this.formatDateStringToEndUserRepresentation(day) : text;
  }

  /** Formats "2021-01-01" as "1. januar 2021". */
  formatDateStringToEndUserRepresentation(text: string): string {
    if (!isDay(text)) return this.texts.translate('bancassurance.formatErrors.date');
    const date = toDate(text, 'utc');
    return this.isEnglish
      ? formatDate(date, 'd LLLL yyyy', 'en', 'UTC')
      : formatDate(date, 'd. LLLL yyyy', 'da', 'UTC');
  }

  /** Formats "16:30:00" as "16.30", and "08:00:00" as "8". */
  formatTimeStringToEndUserRepresentation(text: string): string {
    const [, hours, minutes] = /^([01]\d|2[0-3]):([0-5]\d):[0-5]\d$/.exec(text) ?? [];
    if (!hours) return this.texts.translate('bancassurance.formatErrors.time');
    return `${Number(hours)}${minutes === '00' ? '' : `.${minutes}`}`;
  }
}

/** An invalid day such as "2021-02-30" is converted to a day of the next month, so the texts differ. */
const isDay = (text: string) => toDay(toDate(text, 'utc'), 'utc') === text;
