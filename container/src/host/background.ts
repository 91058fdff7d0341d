import { provideEnvironmentInitializer } from '@angular/core';
import type { Background } from '../core/contract';

/** The page that stands in for a lost feature is needed when nothing can be loaded, so it comes ahead. */
const loadUnavailablePage = () => {
  import('./feature-unavailable-page.component').catch(() => undefined);
};

export const host: Background = { providers: [provideEnvironmentInitializer(loadUnavailablePage)] };
