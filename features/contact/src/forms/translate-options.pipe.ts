/*
 * Translates the lists of dropdowns and radio groups, so that their templates can loop over
 * finished texts. A list is checked as a whole, and one invalid entry gives an empty result rather
 * than a shorter list. Both pipes are pure, so Angular runs them again only for a new list.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { FormOption } from './contact-form';

const isText = (value: unknown) => typeof value === 'string';

/** Translates a list of keys. Returns an empty list for any other input. */
@Pipe({ name: 'translateStringArray' })
export class TranslateStringArrayPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(keys: readonly string[] | null | undefined): string[] {
    if (!Array.isArray(keys) || !keys.every(isText)) return [];
    return keys.map((key: string) => this.translate.instant(key) as string);
  }
}

/** Translates the labels of options. */
@Pipe({ name: 'translateOptionsArray' })
export class TranslateOptionsArrayPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform<T extends FormOption>(options: readonly T[] | null | undefined): T[] {
    if (!Array.isArray(options) || !options.every((option?: T) => isText(option?.label))) return [];
    // Copies each option, so the form's description keeps its key, and `value` passes through
    // unchanged.
    return options.map((option: T) => ({ ...option, label: this.translate.instant(option.label) as string }));
  }
}
