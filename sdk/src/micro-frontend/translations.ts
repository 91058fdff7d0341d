import { HttpClient } from '@angular/common/http';
import { inject, Injectable, provideAppInitializer, type Provider } from '@angular/core';
import {
  provideTranslateLoader,
  provideTranslateParser,
  provideTranslateService,
  TranslateLoader,
  TranslateService,
  type TranslationObject,
} from '@ngx-translate/core';
import { catchError, type Observable, throwError } from 'rxjs';
import { TextParser } from '../formats/text-parser';
import { STATIC_MODULE_PROPS } from './module-props';

/** Loads the texts from the application's own folder. */
@Injectable()
export class MicroFrontendTranslateLoader extends TranslateLoader {
  protected readonly http = inject(HttpClient);
  protected readonly folder = `${inject(STATIC_MODULE_PROPS).deployUrl}assets/translations/`;

  getTranslation(language: string): Observable<TranslationObject> {
    return this.http.get<TranslationObject>(`${this.folder}${language}.json`);
  }
}

/** Loads the Danish texts if those in the customer's language can't be loaded. */
@Injectable()
class DanishFallbackTranslateLoader extends MicroFrontendTranslateLoader {
  override getTranslation(language: string): Observable<TranslationObject> {
    return super
      .getTranslation(language)
      .pipe(catchError((error: unknown) => (language === 'da' ? throwError(() => error) : super.getTranslation('da'))));
  }
}

/** The application starts after its texts have been loaded, so that code can read them at once. */
export function provideTranslations(danishFallback = false): Provider[] {
  const loader = danishFallback ? DanishFallbackTranslateLoader : MicroFrontendTranslateLoader;
  return [
    provideTranslateService({
      loader: provideTranslateLoader(loader),
      parser: provideTranslateParser(TextParser),
    }),
    [provideAppInitializer(() => inject(TranslateService).use(inject(STATIC_MODULE_PROPS).locale))],
  ];
}
