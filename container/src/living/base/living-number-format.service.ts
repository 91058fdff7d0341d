/*
 * Formats numbers in the selected language, or else the default one, and puts a minus sign before
 * texts.
 */
import { formatNumber } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { LanguageService } from '../../core';

@Injectable({ providedIn: 'root' })
export class LivingNumberFormatService {
  private readonly languages = inject(LanguageService);

  /** Returns an empty text for 0, too. */
  formatNumber(value: number | null | undefined, digits = '1.1-2'): string {
    // `NaN` counts as no value as well.
    if (!value) return '';
    return formatNumber(value, this.languages.getSelectedLanguage() ?? this.languages.getDefaultLanguage(), digits);
  }

  /**
   * "5" becomes "-5", while "-5" and an empty text stay as they are.
   */
  ensureNegativSign<T extends string | null | undefined>(text: T): T | string {
    return !text || text.startsWith('-') ? text : `-${text}`;
  }
}
