import { formatDate } from '@angular/common';
import { inject, Injectable, LOCALE_ID } from '@angular/core';
import { toDate, toDay } from '@tx-q7700/kit';
import { BanTranslationService } from '../core/ban-translation.service';

/** Dates and times of the insurance partner, as customers read them. */
@Injectable({ providedIn: 'root' })
export class BanDateFormatService {
  private readonly isEnglish = inject(LOCALE_ID) === 'en';
  private readonly texts = inject(BanTranslationService);

  /** A day of a policy; what is no day stays as the partner wrote it. */
  formatDay(text: string): string {
    const [day] = text.split('T');
    return isDay(day) ? this.formatDateStringToEndUserRepresentation(day) : text;
  }

  /** "2021-01-01" as "1. januar 2021". */
  formatDateStringToEndUserRepresentation(text: string): string {
    if (!isDay(text)) return this.texts.translate('bancassurance.formatErrors.date');
    const date = toDate(text, 'utc');
    return this.isEnglish
      ? formatDate(date, 'd LLLL yyyy', 'en', 'UTC')
      : formatDate(date, 'd. LLLL yyyy', 'da', 'UTC');
  }

  /** "16:30:00" as "16.30", and "08:00:00" as "8". */
  formatTimeStringToEndUserRepresentation(text: string): string {
    const [, hours, minutes] = /^([01]\d|2[0-3]):([0-5]\d):[0-5]\d$/.exec(text) ?? [];
    if (!hours) return this.texts.translate('bancassurance.formatErrors.time');
    return `${Number(hours)}${minutes === '00' ? '' : `.${minutes}`}`;
  }
}

/** A day that no month has turns into one of the next month. */
const isDay = (text: string) => toDay(toDate(text, 'utc'), 'utc') === text;
