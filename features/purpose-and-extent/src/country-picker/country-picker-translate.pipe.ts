import { inject, LOCALE_ID, Pipe, type PipeTransform } from '@angular/core';

const dictionaries: Record<'da' | 'en', Readonly<Record<string, string | undefined>>> = {
  da: {
    add: 'Tilføj',
    'no-match': 'Intet land hedder sådan',
    'other-countries': 'Tilføj flere lande',
    remove: 'Fjern',
    search: 'Søg efter land',
    'selected-countries': 'Valgte lande',
  },
  en: {
    add: 'Add',
    'no-match': 'No country has that name',
    'other-countries': 'Add more countries',
    remove: 'Remove',
    search: 'Search for a country',
    'selected-countries': 'Chosen countries',
  },
};

/** The picker brings its own few words, whatever application shows it. */
@Pipe({ name: 'translate' })
export class CountryPickerTranslatePipe implements PipeTransform {
  private readonly texts = dictionaries[inject(LOCALE_ID) === 'en' ? 'en' : 'da'];

  transform(key: string): string {
    return this.texts[key] ?? key;
  }
}
