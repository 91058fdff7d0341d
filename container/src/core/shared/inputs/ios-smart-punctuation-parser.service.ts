import { Injectable } from '@angular/core';

/** Phones put typographic signs into what is typed; the bank's systems know the plain ones. */
@Injectable({ providedIn: 'root' })
export class IosSmartPunctuationParser {
  replaceSmartPunctuation(text: string): string {
    return text
      .replace(/[\u2018\u2019\u201B\u2032\u2035]/g, "'")
      .replace(/[\u201C\u201D\u201F\u2033\u2036]/g, '"')
      .replace(/[\u2013\u2014]/g, '-');
  }
}
