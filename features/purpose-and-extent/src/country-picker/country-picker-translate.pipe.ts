import { inject, LOCALE_ID, Pipe, type PipeTransform } from '@angular/core';
import da from './texts/da.json';
import en from './texts/en.json';

const dictionaries: Record<'da' | 'en', Readonly<Record<string, string | undefined>>> = { da, en };

/** Translates with the picker's own texts, so that it works in every application. */
@Pipe({ name: 'translate' })
export class CountryPickerTranslatePipe implements PipeTransform {
  private readonly texts = dictionaries[inject(LOCALE_ID) === 'en' ? 'en' : 'da'];

  transform(key: string): string {
    return this.texts[key] ?? key;
  }
}
