/*
 * Turns the answers of the form into the title, subject and body of a message, and supplies the
 * texts of the receipt. Keys are looked up in LABELS and chosen options in OPTIONS, and the
 * results are translated. The body contains every answer that isn't empty, so
 * removeDuplicateTimeSelections has to run first if only one place may appear.
 */
import { formatDate } from '@angular/common';
import { inject, Injectable, LOCALE_ID } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { DynamicFormData } from '@tx-q7700/forms';
import { LABELS, OPTIONS } from './answer-texts';
import { EVENING } from './page-element.service';

const PLACES = ['radioformday', 'radioformnight'];

/** Writes the answers as a message to the adviser. */
@Injectable({ providedIn: 'root' })
export class MeetingTextGenerator {
  private readonly isEnglish = inject(LOCALE_ID).startsWith('en');
  private readonly texts = inject(TranslateService);

  /**
   * The form has one question about the place for the day, and one for the evening. If both are answered, only the
   * answer for the chosen time is kept.
   */
  removeDuplicateTimeSelections(data: DynamicFormData): DynamicFormData {
    if (!PLACES.every((key) => key in data)) return data;
    const place = data['radiotime'] === EVENING ? 'radioformnight' : 'radioformday';
    // Both place entries become the same pair, and fromEntries merges them. With the evening time,
    // department and phonemeeting end as one entry: radioformnight with phonemeeting.
    return Object.fromEntries(
      Object.entries(data).map((answer) => (PLACES.includes(answer[0]) ? [place, data[place]] : answer)),
    );
  }

  getMeetingTitle(): string {
    return this.textOf('meeting.title');
  }

  getMeetingSubject(data: DynamicFormData): string {
    return `${this.getMeetingTitle()} - ${this.write('radiotopic', data['radiotopic']!)}`;
  }

  getMeetingText(data: DynamicFormData): string {
    return Object.entries(data)
      .filter(([, value]) => value)
      .map(([key, value]) => `${this.textOf(LABELS[key] ?? key)} ${this.write(key, value!)}\n\n`)
      .join('');
  }

  getReceipt(): Record<'title' | 'subtitle', string> {
    return { title: this.textOf('receipt.title'), subtitle: this.textOf('receipt.subtitle') };
  }

  private write(key: string, value: NonNullable<DynamicFormData[string]>): string {
    if (value instanceof Date)
      return this.isEnglish ? formatDate(value, 'MMMM d yyyy', 'en') : formatDate(value, 'd. MMMM yyyy', 'da');
    // Free text has no entry in OPTIONS and is written as it is.
    const option = OPTIONS[key]?.[String(value)];
    return option ? this.textOf(option) : String(value);
  }

  private textOf(key: string): string {
    return this.texts.instant(key) as string;
  }
}
