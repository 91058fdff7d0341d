import { InjectionToken } from '@angular/core';

/**
 * Paths of the flags by lower-case country code, relative to the application's address. "xx" is used for all other
 * countries.
 */
export type CountryFlagUrls = Readonly<Record<string, string | undefined>>;

export const COUNTRY_FLAG_URLS = new InjectionToken<CountryFlagUrls>('CountryFlagUrls');
