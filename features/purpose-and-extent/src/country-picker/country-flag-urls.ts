import { InjectionToken } from '@angular/core';

/** By lower-case country code, below the application's own address; "xx" stands for every other country. */
export type CountryFlagUrls = Readonly<Record<string, string | undefined>>;

export const COUNTRY_FLAG_URLS = new InjectionToken<CountryFlagUrls>('CountryFlagUrls');
