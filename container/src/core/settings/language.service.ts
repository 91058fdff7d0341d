import { inject, Injectable } from '@angular/core';
import { deviceStorage } from '@tx-q7700/corvelle-sdk';
import { map, type Observable, of, tap, throwError } from 'rxjs';
import { ContainerTelemetryStrategy } from '../telemetry/contract';
import type { Language, UserSettingsDocument } from './contract';
import { UserSettingsService } from './user-settings.service';

const KEY = 'language';
const countries: Readonly<Record<string, string>> = { da: 'dk', en: 'gb' };
const languages: Readonly<Record<string, string>> = { dk: 'da', gb: 'en' };

/** Manages the app's language. */
@Injectable({ providedIn: 'root' })
export class LanguageService {
  private readonly settings = inject(UserSettingsService);
  private readonly telemetry = inject(ContainerTelemetryStrategy);

  readonly availableLanguages: readonly Language[] = ['da', 'en'];
  readonly defaultLanguage: Language = 'da';
  /** Converts a language to the country whose flag is shown for it, and back. */
  readonly migrateLanguage = {
    to: (language: string): string => countries[language] ?? language,
    from: (country: string): string => languages[country] ?? country,
  };

  getAvailableLanguages(): readonly Language[] {
    return this.availableLanguages;
  }

  getDefaultLanguage(): Language {
    return this.defaultLanguage;
  }

  /** Returns the language that is stored on this device. */
  getSelectedLanguage(): Language | null {
    const language = deviceStorage.getItem(KEY);
    return this.isValid(language) ? language : null;
  }

  getSelectedLanguageOrDefault(): Observable<Language> {
    return of(this.getSelectedLanguage() ?? this.defaultLanguage);
  }

  /** Stores the language on this device, even if the gateway refuses it. It is used from the next start on. */
  updateLanguage(language: Language): Observable<Language> {
    if (!this.isValid(language)) return throwError(() => new Error(`Invalid language: ${String(language)}`));
    return this.persist(language).pipe(
      tap((stored) => {
        if (!stored) this.telemetry.trackMessage('LanguageService :: Updating language on backend failed.');
        deviceStorage.setItem(KEY, language);
      }),
      map(() => language),
    );
  }

  persist(language: Language): Observable<boolean> {
    return this.settings.changeGeneral(this.buildNewSettings(language).general);
  }

  buildNewSettings(language: Language) {
    return { general: { language } } satisfies UserSettingsDocument;
  }

  isValid(language: unknown): language is Language {
    return this.availableLanguages.includes(language as Language);
  }
}
