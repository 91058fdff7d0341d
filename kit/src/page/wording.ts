import { inject, LOCALE_ID } from '@angular/core';

/** Returns one of the kit's own texts in the language of the application. */
export function wording(danish: string, english: string): string {
  return inject(LOCALE_ID).startsWith('da') ? danish : english;
}
