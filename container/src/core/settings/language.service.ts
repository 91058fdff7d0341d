import { Injectable } from '@angular/core';
import type { Language } from './contract';

const KEY = 'language';

/** The app's languages, and which one the customer chose. */
@Injectable({ providedIn: 'root' })
export class LanguageService {
  readonly availableLanguages: readonly Language[] = ['da', 'en'];
  readonly defaultLanguage: Language = 'da';

  getAvailableLanguages(): readonly Language[] {
    return this.availableLanguages;
  }

  getDefaultLanguage(): Language {
    return this.defaultLanguage;
  }

  /** The choice kept on this device. */
  getSelectedLanguage(): Language | null {
    const language = localStorage.getItem(KEY);
    return this.isValid(language) ? language : null;
  }

  isValid(language: unknown): language is Language {
    return this.availableLanguages.includes(language as Language);
  }
}
