/*
 * Chooses the texts by the start of the language code and loads them with a dynamic import, so
 * `da-DK` gets the Danish ones.
 */
import { Injectable } from '@angular/core';
import { TranslateLoader, type TranslationObject } from '@ngx-translate/core';
import { from, map, type Observable, throwError } from 'rxjs';

/** Imports the texts with the application's code instead of requesting them. */
@Injectable()
export class PensionSavingsTranslateLoader extends TranslateLoader {
  getTranslation(language: string): Observable<TranslationObject> {
    const texts = language.startsWith('da')
      ? import('./da.json')
      : language.startsWith('en')
        ? import('./en.json')
        : undefined;
    // Reported through the observable, so callers handle it like a failed import.
    if (!texts) return throwError(() => new Error(`Unsupported language ${language}`));
    return from(texts).pipe(map((module) => module.default));
  }
}
