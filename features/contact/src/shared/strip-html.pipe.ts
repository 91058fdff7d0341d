import { Pipe, type PipeTransform } from '@angular/core';

const TAG = /<\/?[a-z][^>]*>/i;
const END_OF_LINE = /<br\b|<\/(?:p|div|li|h\d|tr)\b/gi;

/** Converts HTML to plain text in one line. Plain text stays as it is. */
@Pipe({ name: 'stripHtml' })
export class StripHtmlPipe implements PipeTransform {
  transform(text: string | null | undefined): string {
    if (!text || !TAG.test(text)) return text ?? '';
    const page = new DOMParser().parseFromString(text.replace(END_OF_LINE, ' $&'), 'text/html');
    return page.body.textContent.trim();
  }
}
